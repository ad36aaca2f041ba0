import { useEffect, useRef, useState } from 'react';
import type { LayoutRectangle, ScrollView } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { revealedAt, type Span, startAt } from './stripOffset';

/** A scrolling strip of tabs. It starts with the selected tab, and keeps it visible. */
export function useTabStrip(ids: readonly number[], openId: number) {
  const scroller = useRef<ScrollView>(null);
  const view = useRef<Span>({ x: 0, width: 0 });
  const places = useRef(new Map<number, Span>());
  // Invisible until the selected tab is measured: otherwise the strip would visibly jump there.
  const [isPlaced, setIsPlaced] = useState(() => ids.indexOf(openId) <= 0);
  const hasBegun = useRef(false);

  const scrollTo = (id: number, find: typeof revealedAt, animated = true) => {
    const tabs = ids.map((tab) => places.current.get(tab));
    const x = find(tabs, ids.indexOf(id), view.current);
    if (x !== undefined) scroller.current?.scrollTo({ x, animated });
  };
  const startWith = (id: number, animated?: boolean) => scrollTo(id, startAt, animated);
  const reveal = useEvent((id: number) => scrollTo(id, revealedAt));
  useEffect(() => reveal(openId), [openId]);
  return {
    scroller,
    isPlaced,
    setView: (part: Partial<Span>) => {
      view.current = { ...view.current, ...part };
    },
    keepPlace: (id: number, { x, width }: LayoutRectangle) => {
      places.current.set(id, { x, width });
      if (id !== openId) return;
      // A changed number in a tab can push the selected one out of view.
      if (hasBegun.current) return reveal(id);
      hasBegun.current = true;
      startWith(id, false);
      setIsPlaced(true);
    },
    /** Scrolls only if the tab isn't fully visible. */
    reveal,
    startWith,
  };
}

export type TabStrip = ReturnType<typeof useTabStrip>;
