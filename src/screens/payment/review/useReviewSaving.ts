import { errorCode, errorStatus } from '@/api/errors';
import {
  getPaymentsOrdersOrdernumberReviewAsReviewer,
  postReviews,
  putReviewsReviewid,
} from '@/api/payments';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { Review } from '@/records';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { runIsolated } from '@/stores/rootOf';
import { picksOf } from '@/ui/form/media/mediaList';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { useSending } from '@/ui/form/sending/useSending';
import { type ToastKey, useToast } from '@/ui/toast/ToastMessage';
import { isSeller, type Reviewed, type ReviewForm, reviewBody } from './reviewForm';

const refusals: Record<number, ToastKey> = {
  15101: 'noPermissionWriteReview',
  15102: 'noPermissionWriteReview',
  15103: 'alreadyWrittenReview',
  15104: 'sendReviewBlockedUserError',
  15105: 'errorAccessFail',
};
/** Error codes after which no retry can succeed. */
const FINAL = [15101, 15102, 15103];

/** Sends a review with its media, as a new one or as an edit. */
export function useReviewSaving(
  reviewed: Reviewed,
  leave: () => void,
  orderNumber?: string,
  edited?: Partial<Review>,
) {
  const store = useStore();
  const { ProductStore, UserStore } = store;
  const toast = useToast();
  const createOnce = useCreateOnce<undefined, Review>();

  const sending = useSending('requestReview', (error) => {
    const status = errorStatus(error);
    const code = status === 403 ? (errorCode(error) ?? 0) : 0;
    if (FINAL.includes(code)) leave();
    const gone = edited ? 'errorNotfoundReview' : 'errorNotfoundPost';
    return { refused: refusals[code], gone };
  });

  const report = ({ rating, content }: ReviewForm) => {
    const { product } = reviewed;
    trackEvent(edited ? 'edit_review' : 'create_review', {
      rating,
      comment: content,
      type: isSeller(reviewed) ? 'seller' : 'buyer',
      title: product?.title ?? '',
      product_id: product?.id ?? -1,
    });
  };

  /** The service refuses a second review, so after a lost response the order's one is looked up. */
  const findWritten = async () => {
    if (!orderNumber) return undefined;
    try {
      return (await getPaymentsOrdersOrdernumberReviewAsReviewer(orderNumber)).data;
    } catch (error) {
      if (errorStatus(error) === 404) return undefined;
      throw error;
    }
  };

  const save = async (form: ReviewForm) => {
    const saved = await sending.send(async ({ uploadMedias, sendRecord }) => {
      const uploaded = await uploadMedias(picksOf(form.medias), { until: 0.5 });
      const body = reviewBody(form, uploaded, reviewed, orderNumber);
      const finish = (review: Review) =>
        runIsolated(
          () => {
            const id = review?.product?.id;
            if (id) ProductStore.updateProductListItem({ id, review_status: 2, review });
          },
          () => orderNumber && UserStore.markReviewed(orderNumber),
          () => publishCreated(store, 'review'),
          () => report({ ...form, content: body.content }),
        );
      const edit = (id = -1) =>
        sendRecord<Review>(
          (cancelToken, onUploadProgress) =>
            putReviewsReviewid(id, body, { cancelToken, onUploadProgress }),
          { expects: [200, 201] },
        );
      if (edited) {
        const review = await edit(edited.id);
        finish(review);
        return review;
      }
      return createOnce(undefined, {
        create: () =>
          sendRecord<Review>(
            (cancelToken, onUploadProgress) => postReviews(body, { cancelToken, onUploadProgress }),
            { expects: 201 },
          ),
        find: findWritten,
        edit: ({ id }) => edit(id),
        onCreated: finish,
      });
    });
    if (!saved) return;
    toast.show('sendReviewSuccess', { data: { icon: 'check' } });
    leave();
  };
  return { sending, save };
}
