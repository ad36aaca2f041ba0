import { SCREEN_PRODUCT_PULL_UP } from '@/foundation/routes';
import { openOrReturn } from '@/navigation/moves';
import type { ProductData } from '@/records';
import { useToast } from '@/ui/toast/ToastMessage';
import { daysToWait, pullUpRefusal } from './pullUpRules';

/** Opens the page that pulls a product up, or shows why that isn't possible now. */
export function usePullUp() {
  const toast = useToast();
  return (product: ProductData, entryPoint: 'second_detail' | 'selling_product_list') => {
    const refusal = pullUpRefusal(product);
    if (!refusal) return openOrReturn(SCREEN_PRODUCT_PULL_UP, { productData: product, entryPoint });
    toast.show(refusal, { data: { days: daysToWait(product) } });
  };
}
