import { useRef } from 'react';
import { getAccountsUsersUseridAllProducts } from '@/api/accounts';
import {
  getStoresProductsProductid,
  postStoresProducts,
  putStoresProductsProductid,
} from '@/api/products';
import type { ProductData, ProductUploadRequest } from '@/records';
import { resultsOf } from '@/stores/paged';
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

type Saving = {
  form: ProductForm;
  /** Turns the form, or one with other amounts, into the request's body. */
  toBody: (form: ProductForm) => ProductUploadRequest;
  sendRecord: SendingSteps['sendRecord'];
};

/** What a product was created with, by which it is found if the response with its id was lost. */
type Sent = { title: string; cover?: number; form: ProductForm };

/** For an edited product, which another phone may have deleted. */
const deleted = { gone: 'errorNotfoundPost' } as const;

/** Uploads a product's pictures, then creates or edits the product. */
export function usePublish(isEdit: boolean) {
  const { AuthStore, DataStore, ProductStore } = useStore();
  const sending = useSending('requestStoresProducts', () => (isEdit ? deleted : {}));
  const createOnce = useCreateOnce<Sent, ProductData>();
  const created = useAfterCreate();

  const first = useRef<ProductForm>(undefined);
  /** Buyers may have paid since the product was as in `opened`. */
  const edit = (productId: number, opened: ProductForm, { form, toBody, sendRecord }: Saving) =>
    sendRecord(
      async (...rest) => {
        const { data } = await getStoresProductsProductid(productId);
        const current = fromServer(data, {
          user: AuthStore.userInfo,
          grades: DataStore.productGradeList,
          units: DataStore.productUnitList,
        });
        first.current ??= current;
        const body = toBody(onCurrentProduct(form, opened, current, first.current));
        return putStoresProductsProductid(productId, body, ...rest);
      },
      { expects: 200, afterwards: [ProductStore.updateProductListItem] },
    );

  const find = async ({ title, cover }: Sent) => {
    if (!cover || !AuthStore.userInfo) return undefined;
    const { data } = await getAccountsUsersUseridAllProducts(AuthStore.userInfo.id);
    for (const { id } of resultsOf(data).filter((product) => product.title === title)) {
      // Lists contain the pictures' addresses, but not their ids.
      const { data: product } = await getStoresProductsProductid(id);
      if (product.images?.some((image) => image.id === cover)) return product;
    }
    return undefined;
  };

  const create = (saving: Saving) => {
    const { form, toBody, sendRecord } = saving;
    const body = toBody(form);
    return createOnce(
      { title: body.title, cover: body.image_ids[0], form },
      {
        create: () => sendRecord((...rest) => postStoresProducts(body, ...rest), { expects: 201 }),
        find,
        edit: ({ id }, sent) => edit(id, sent.form, saving),
        onCreated: (product) => created(product, body, form),
      },
    );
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
      const toBody = (current: ProductForm) => toServer(current, ids, units);
      const saving = { form, toBody, sendRecord };
      return productId === undefined ? create(saving) : edit(productId, opened, saving);
    });
  return { sending, publish };
}
