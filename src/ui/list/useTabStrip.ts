import { useEffect, useRef, useState } from 'react';
import type { LayoutRectangle } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import type { ScrollView } from '../basic/ScrollView';
import { offsetToReveal, offsetToStart, type Span } from './stripOffset';

/** A scrolling strip of tabs. It starts with the selected tab, and keeps it visible. */
export function useTabStrip(ids: readonly number[], openId: number) {
  const scroller = useRef<ScrollView>(null);
  const view = useRef<Span>({ x: 0, width: 0 });
  const places = useRef(new Map<number, Span>());
  // Invisible until the selected tab is measured: otherwise the strip would visibly jump there.
  const [isMeasured, setIsMeasured] = useState(() => ids.indexOf(openId) <= 0);
  const isStarted = useRef(false);

  const scrollTo = (id: number, find: typeof offsetToReveal, animated = true) => {
    const tabs = ids.map((tab) => places.current.get(tab));
    const x = find(tabs, ids.indexOf(id), view.current);
    if (x !== undefined) scroller.current?.scrollTo({ x, animated });
  };
  const startWith = (id: number, animated?: boolean) => scrollTo(id, offsetToStart, animated);
  const reveal = useEvent((id: number) => scrollTo(id, offsetToReveal));
  useEffect(() => reveal(openId), [openId]);
  return {
    scroller,
    isMeasured,
    setView: (part: Partial<Span>) => {
      view.current = { ...view.current, ...part };
    },
    setTabLayout: (id: number, { x, width }: LayoutRectangle) => {
      places.current.set(id, { x, width });
      if (id !== openId) return;
      // A changed number in a tab can push the selected one out of view.
      if (isStarted.current) return reveal(id);
      isStarted.current = true;
      startWith(id, false);
      setIsMeasured(true);
    },
    /** Scrolls only if the tab isn't fully visible. */
    reveal,
    startWith,
  };
}

export type TabStrip = ReturnType<typeof useTabStrip>;
