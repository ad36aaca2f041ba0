import { useRef } from 'react';
import { getAccountsUsersUseridAllProducts } from '@/api/accounts';
import { errorStatus, isCanceled } from '@/api/errors';
import {
  deleteStoresProductsProductid,
  postStoresProducts,
  putStoresProductsProductid,
} from '@/api/products';
import type { ProductData, ProductUploadRequest } from '@/api/types';
import { imageIds, picksOf } from '@/components/form/mediaList';
import type { SendingSteps } from '@/components/form/sending';
import { useSending } from '@/components/form/useSending';
import { useStore } from '@/stores/root';
import { type ProductForm, toServer } from './productForm';

/** Pictures of texts stay sharp enough to be read. */
const CONTENT_SIDE = 8000;

type SendRecord = SendingSteps['sendRecord'];

/** Uploads the pictures of a product, and then creates or edits it. */
export function usePublish() {
  const { AuthStore, DataStore, ProductStore } = useStore();
  const sending = useSending('requestStoresProducts');
  /** The cover of a product whose creation got no answer: it may be there all the same. */
  const unansweredCover = useRef<number>(undefined);

  const edit = (productId: number, body: ProductUploadRequest, sendRecord: SendRecord) =>
    sendRecord((...rest) => putStoresProductsProductid(productId, body, ...rest), {
      expects: 200,
      afterwards: [ProductStore.updateProductListItem],
    });

  const findUnanswered = async (): Promise<ProductData | undefined> => {
    if (!unansweredCover.current || !AuthStore.userInfo) return undefined;
    const { data } = await getAccountsUsersUseridAllProducts(AuthStore.userInfo.id);
    const made = data.results.find(({ image }) => image?.id === unansweredCover.current);
    if (!made) unansweredCover.current = undefined;
    return made;
  };

  const create = async (body: ProductUploadRequest, sendRecord: SendRecord) => {
    const made = await findUnanswered();
    if (made) return edit(made.id, body, sendRecord);
    try {
      return await sendRecord((...rest) => postStoresProducts(undefined, body, ...rest), {
        expects: 201,
        undo: ({ id }) => deleteStoresProductsProductid(id).catch(() => undefined),
      });
    } catch (error) {
      if (errorStatus(error) || isCanceled(error)) throw error;
      unansweredCover.current = body.image_ids[0];
      const unanswered = await findUnanswered().catch(() => undefined);
      if (!unanswered) throw error;
      return unanswered;
    }
  };

  const publish = (form: ProductForm) =>
    sending.send(async ({ uploadPhotos, sendRecord }) => {
      const { photos, contentImages, productId } = form;
      const uploaded = await uploadPhotos(picksOf(photos), { until: 0.33 });
      const contents = await uploadPhotos(picksOf(contentImages), {
        until: 0.66,
        maxSide: CONTENT_SIDE,
      });
      const ids = {
        image_ids: imageIds(photos, uploaded),
        content_image_ids: imageIds(contentImages, contents),
      };
      const body = toServer(form, ids, DataStore.productUnitList);
      const product =
        productId === undefined
          ? await create(body, sendRecord)
          : await edit(productId, body, sendRecord);
      return { product, body };
    });
  return { sending, publish };
}
