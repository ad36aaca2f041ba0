import { useEffect, useReducer, useState } from 'react';
import type { SCREEN_MODAL_PRODUCT_EDIT, SCREEN_MODAL_PRODUCT_UPLOAD } from '@/foundation/routes';
import { readSaved } from '@/foundation/saved';
import { STORAGE_KEY_PRODUCT_DELIVERY_FEE } from '@/foundation/storageKeys';
import { useScreenParams } from '@/navigation/screenParams';
import { useAddedPlace } from '@/navigation/useAddedPlace';
import { useStore } from '@/stores/root';
import { digitsOf } from '@/ui/form/numberText';
import { fromServer, type ProductForm, productFormReducer } from './productForm';

type FormScreen = typeof SCREEN_MODAL_PRODUCT_EDIT | typeof SCREEN_MODAL_PRODUCT_UPLOAD;

/**
 * A screen's form, in its initial and its current state. Choices made on other screens arrive in
 * the route parameters.
 */
export function useProductForm(screen: FormScreen, isEdit: boolean) {
  const { AuthStore, DataStore } = useStore();
  const [params] = useScreenParams(screen);
  const { activityId, categoryIdList, categoryId } = params;
  const withChoice = (last: ProductForm) => ({
    activityId: activityId || last.activityId,
    categoryId: categoryIdList?.[0] || categoryId || last.categoryId,
  });
  const [opened] = useState(() => {
    const form = fromServer(isEdit ? (params.originData ?? {}) : undefined, {
      user: AuthStore.userInfo,
      grades: DataStore.productGradeList,
      units: DataStore.productUnitList,
    });
    return { ...form, ...withChoice(form) };
  });
  const [form, change] = useReducer(productFormReducer, opened);
  // biome-ignore lint/correctness/useExhaustiveDependencies: applies each new choice once
  useEffect(() => change(withChoice), [activityId, categoryIdList, categoryId]);

  useAddedPlace(screen, (place) => change({ place }));

  useEffect(() => {
    if (isEdit) return;
    readSaved(STORAGE_KEY_PRODUCT_DELIVERY_FEE).then((saved = '') => {
      change(({ fee }) => ({ fee: Number(fee) ? fee : digitsOf(saved) }));
    });
  }, [isEdit]);
  return { opened, form, change };
}
