import { type Ref, type RefObject, useImperativeHandle } from 'react';
import { Platform, type View } from 'react-native';
import type { ScrollView } from '../basic/ScrollView';

/** Scrolls to a field. */
export type FormHandle = { show: (field: View) => void };

/** Lets the owner of a form scroll to its fields. */
export function useFormHandle(
  ref: Ref<FormHandle> | undefined,
  scroller: RefObject<ScrollView | null>,
) {
  useImperativeHandle(
    ref,
    () => ({
      show: (field) => {
        // React Native's types lack this method.
        const scroll = scroller.current as (ScrollView & { getInnerViewRef: () => View }) | null;
        if (!scroll) return;
        // Browsers report no layout change when content above a field moves it, so it is measured
        // now.
        field.measureLayout(scroll.getInnerViewRef(), (_, y) => scroll.scrollTo({ y }));
        if (Platform.OS === 'web') goOnFrom(field as unknown as HTMLElement);
      },
    }),
    [scroller],
  );
}

/** For keyboard users: the next Tab after "done" leads to the missing field. */
function goOnFrom(field: HTMLElement) {
  if (!document.activeElement?.matches('button:focus-visible')) return;
  field.tabIndex = -1;
  field.focus({ preventScroll: true });
}
