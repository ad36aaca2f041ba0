import { useRef } from 'react';
import { getAccountsUsersUseridAllProducts } from '@/api/accounts';
import {
  getStoresProductsProductid,
  postStoresProducts,
  putStoresProductsProductid,
} from '@/api/products';
import type { ProductData, ProductUploadRequest } from '@/records';
import { useStore } from '@/stores/root';
import { imageIds, picksOf } from '@/ui/form/media/mediaList';
import type { SendingSteps } from '@/ui/form/sending/sending';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { useSending } from '@/ui/form/sending/useSending';
import { chosenCategory } from './formRules';
import { unitsOf } from './options/productOptions';
import { fromServer, onCurrentProduct, type ProductForm, toServer } from './productForm';
import { useAfterCreate } from './useAfterCreate';

/** Maximum side length in pixels, large enough to keep the text in pictures readable. */
const CONTENT_SIDE = 8000;

type SendRecord = SendingSteps['sendRecord'];

/** Identifies a created product if the response with its id was lost. */
type Sent = { title: string; cover?: number };

/** For an edited product, which another phone may have deleted. */
const deleted = { gone: 'errorNotfoundPost' } as const;

/** Uploads a product's pictures, then creates or edits the product. */
export function usePublish(isEdit: boolean) {
  const { AuthStore, DataStore, ProductStore } = useStore();
  const sending = useSending('requestStoresProducts', () => (isEdit ? deleted : {}));
  const createOnce = useCreateOnce<Sent, ProductData>();
  const created = useAfterCreate();

  const edit = (productId: number, body: ProductUploadRequest, sendRecord: SendRecord) =>
    sendRecord((...rest) => putStoresProductsProductid(productId, body, ...rest), {
      expects: 200,
      afterwards: [ProductStore.updateProductListItem],
    });

  const find = async ({ title, cover }: Sent) => {
    if (!cover || !AuthStore.userInfo) return undefined;
    const { data } = await getAccountsUsersUseridAllProducts(AuthStore.userInfo.id);
    for (const { id } of data.results.filter((product) => product.title === title)) {
      // Lists contain the pictures' addresses, but not their ids.
      const { data: product } = await getStoresProductsProductid(id);
      if (product.images?.some((image) => image.id === cover)) return product;
    }
    return undefined;
  };

  const create = (form: ProductForm, body: ProductUploadRequest, sendRecord: SendRecord) =>
    createOnce(
      { title: body.title, cover: body.image_ids[0] },
      {
        create: () => sendRecord((...rest) => postStoresProducts(body, ...rest), { expects: 201 }),
        find,
        edit: ({ id }) => edit(id, body, sendRecord),
        onCreated: (product) => created(product, body, form),
      },
    );

  const first = useRef<ProductForm>(undefined);
  /** Buyers may have paid while the form was open. */
  const withoutSales = async (form: ProductForm, opened: ProductForm, productId: number) => {
    const { data } = await getStoresProductsProductid(productId);
    const current = fromServer(data, {
      user: AuthStore.userInfo,
      grades: DataStore.productGradeList,
      units: DataStore.productUnitList,
    });
    first.current ??= current;
    return onCurrentProduct(form, opened, current, first.current);
  };

  const publish = (form: ProductForm, opened: ProductForm) =>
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
      const { category } = chosenCategory(form, DataStore.activityCategoryList);
      const units = unitsOf(category, DataStore.productUnitList);
      if (productId === undefined) return create(form, toServer(form, ids, units), sendRecord);
      const current = await withoutSales(form, opened, productId);
      return edit(productId, toServer(current, ids, units), sendRecord);
    });
  return { sending, publish };
}
