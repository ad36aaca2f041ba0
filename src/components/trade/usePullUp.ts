import { SCREEN_PRODUCT_PULL_UP } from '@/foundation/routes';
import { openOrReturn } from '@/navigation/moves';
import type { ProductData } from '@/records';
import { useToast } from '@/ui/toast/ToastMessage';
import { daysToWait, pullUpRefusal } from './pullUpRules';

/** Opens the page on which a product is pulled up, or says why that can't be done now. */
export function usePullUp() {
  const toast = useToast();
  return (product: ProductData, entryPoint: 'second_detail' | 'selling_product_list') => {
    const refusal = pullUpRefusal(product);
    if (!refusal) return openOrReturn(SCREEN_PRODUCT_PULL_UP, { productData: product, entryPoint });
    toast.show(refusal, { data: { days: daysToWait(product) } });
  };
}
