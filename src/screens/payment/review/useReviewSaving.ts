import { errorCode, errorStatus } from '@/api/errors';
import {
  getPaymentsOrdersOrdernumberReviewAsReviewer,
  postReviews,
  putReviewsReviewid,
} from '@/api/payments';
import { recoverLost } from '@/api/retry';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { Review } from '@/records';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { picksOf } from '@/ui/form/media/mediaList';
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

  /**
   * The service refuses a second review, so after a lost response the one of the order is looked
   * up.
   */
  const findWritten = async () => {
    if (!orderNumber) return undefined;
    const { data } = await getPaymentsOrdersOrdernumberReviewAsReviewer(orderNumber);
    return data ? { status: 201, data } : undefined;
  };

  const save = async (form: ReviewForm) => {
    const saved = await sending.send(async ({ uploadMedias, sendRecord }) => {
      const uploaded = await uploadMedias(picksOf(form.medias), { until: 0.5 });
      const body = reviewBody(form, uploaded, reviewed, orderNumber);
      return sendRecord<Review>(
        (cancelToken, onUploadProgress) => {
          const config = { cancelToken, onUploadProgress };
          return edited
            ? putReviewsReviewid(edited.id ?? -1, body, config)
            : recoverLost(postReviews(undefined, body, config), findWritten);
        },
        {
          expects: edited ? [200, 201] : 201,
          afterwards: [
            (review) => {
              const id = review?.product?.id;
              if (id) ProductStore.updateProductListItem({ id, review_status: 2, review });
            },
            () => orderNumber && UserStore.markReviewed(orderNumber),
            () => publishCreated(store, 'review'),
            () => report({ ...form, content: body.content }),
          ],
        },
      );
    });
    if (!saved) return;
    toast.show('sendReviewSuccess', { data: { icon: 'check' } });
    leave();
  };
  return { sending, save };
}
