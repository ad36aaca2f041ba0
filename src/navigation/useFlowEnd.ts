import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect } from 'react';
import { onBackPress } from '@/platform/window/backPress';

/**
 * For a page that ends a flow, such as a purchase, whose screens are still open below: Android's
 * back key closes them too, and the swipe back on iOS, which can't, is turned off.
 */
export function useFlowEnd(popToStep = -1, leavePage: () => void): void {
  const navigation = useNavigation();
  const endsFlow = popToStep > -1;
  useLayoutEffect(() => {
    if (endsFlow) navigation.setOptions({ gestureEnabled: false });
  }, [navigation, endsFlow]);
  useEffect(() => {
    if (!endsFlow) return;
    return onBackPress(() => {
      if (!navigation.isFocused()) return false;
      leavePage();
      return true;
    });
  }, [navigation, endsFlow, leavePage]);
}
