import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { whenActive } from '@/platform/appState';
import { forgetOpenOrder } from './openOrders';

/**
 * Forgets the order, if one is given, once the buyer sees it: not while another page is in front or
 * the app in the background, where the system may end it.
 */
export function useSeenOrder(orderNumber?: string): void {
  useFocusEffect(
    useCallback(() => {
      if (!orderNumber) return;
      let isShown = true;
      whenActive().then(() => {
        if (isShown) forgetOpenOrder(orderNumber);
      });
      return () => {
        isShown = false;
      };
    }, [orderNumber]),
  );
}
