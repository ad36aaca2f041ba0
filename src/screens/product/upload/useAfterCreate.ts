import type { ProductData, ProductUploadRequest } from '@/records';
import { counted } from '@/stores/merge';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';
import { chosenCategory } from './formRules';
import type { ProductForm } from './productForm';
import { reportCreated } from './reportCreated';

/** Side effects of a new product, wherever the user is by then. */
export function useAfterCreate() {
  const store = useStore();
  const { AuthStore, DataStore } = store;
  const toast = useToast();
  return (product: ProductData, body: ProductUploadRequest, form: ProductForm) => {
    publishCreated(store, 'product');
    const { activity, category } = chosenCategory(form, DataStore.activityCategoryList);
    reportCreated({
      productId: product.id,
      body,
      kind: `${activity?.name ?? ''}_${category?.name ?? ''}`,
      condition: DataStore.productGradeList.find(({ id }) => id === form.gradeId)?.name,
      address: form.area?.address,
      isSuggestionApplied: form.suggestionState === 'applied',
      user: AuthStore.userInfo,
    });
    const data = { icon: 'check' as const, location: form.area?.dong ?? '' };
    toast.show('productUploadComplete', { data });
    AuthStore.changeUserInfo(({ seller_counts }) => ({
      seller_counts: {
        ...seller_counts,
        all_product_count: counted(seller_counts?.all_product_count, 1),
      },
    }));
  };
}
