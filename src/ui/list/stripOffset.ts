export type Span = { x: number; width: number };
type Tabs = readonly (Span | undefined)[];

const EDGE = 20;
const PEEK = 4;

const isWithin = (tab: Span | undefined, view: Span, space = 0) =>
  tab !== undefined && tab.x - space >= view.x && tab.x + tab.width + space <= view.x + view.width;

/** The scroll offset at which the strip starts with a tab; undefined if that isn't measured. */
export function offsetToStart(tabs: Tabs, index: number): number | undefined {
  const tab = tabs[index];
  return tab && Math.max(0, tab.x - (index === 0 ? EDGE : PEEK));
}

/**
 * The scroll offset that makes a tab fully visible, with some space if it is the first or last one;
 * undefined if it is visible already, or if the strip's width is unknown.
 */
export function offsetToReveal(tabs: Tabs, index: number, view: Span): number | undefined {
  const tab = tabs[index];
  const isOutermost = index === 0 || index === tabs.length - 1;
  if (!tab || view.width === 0 || isWithin(tab, view, isOutermost ? EDGE : 0)) return undefined;
  const isBefore = index < tabs.findIndex((other) => isWithin(other, view));
  return index === 0 || isBefore
    ? offsetToStart(tabs, index)
    : tab.x + tab.width + EDGE - view.width;
}
