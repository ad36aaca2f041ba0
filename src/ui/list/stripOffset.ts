export type Span = { x: number; width: number };
type Tabs = readonly (Span | undefined)[];

const EDGE = 20;
const PEEK = 4;

const isWithin = (tab: Span | undefined, view: Span) =>
  tab !== undefined && tab.x >= view.x && tab.x + tab.width <= view.x + view.width;

/** Where a strip has to be scrolled to start with a tab; nothing for one that isn't there. */
export function startAt(tabs: Tabs, index: number): number | undefined {
  const tab = tabs[index];
  return tab && Math.max(0, tab.x - (index === 0 ? EDGE : PEEK));
}

/** The same to show the whole of a tab; nothing when it already shows. */
export function revealedAt(tabs: Tabs, index: number, view: Span): number | undefined {
  const tab = tabs[index];
  if (!tab || isWithin(tab, view)) return undefined;
  const isBefore = index < tabs.findIndex((other) => isWithin(other, view));
  return index === 0 || isBefore ? startAt(tabs, index) : tab.x + tab.width + EDGE - view.width;
}
