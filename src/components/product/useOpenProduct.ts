import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import type { ProductData } from '@/api/types';
import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';

type OpenProduct = (product: ProductData, entryPoint: string, before?: () => void) => void;

/** Opens a product's page once, until its card's screen has the focus again. */
export function useOpenProduct(): OpenProduct {
  const navigation = useNavigation();
  const stopWaiting = useRef<() => void>(undefined);
  useEffect(() => () => stopWaiting.current?.(), []);

  return (product, entryPoint, before) => {
    if (stopWaiting.current) return;
    stopWaiting.current = navigation.addListener('focus', () => {
      stopWaiting.current?.();
      stopWaiting.current = undefined;
    });
    before?.();
    const { id = -1, price = 0, title = '', images, image } = product;
    const picture = !images && image?.url ? { images: [{ url: image.url }] } : undefined;
    const productData = { id, price, title, ...picture };
    push(SCREEN_PRODUCT_DETAIL, { productId: id, productData, entryPoint });
  };
}
