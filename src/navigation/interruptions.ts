import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { navigationRef } from './handle';

// Links, push messages and the service's own switches interrupt whoever uses the app. They take no
// unsaved input away, nor a payment: they open a page above it, or wait.

/** How many parts of a page hold unsaved input, by the key of its route. */
const unsaved = new Map<string, number>();
let payments = 0;

/** Interruptions that wait, each with what it waits for. */
let waiting: { isAllowed: () => boolean; goOn: () => void }[] = [];

export const hasUnsavedInput = (routeKey = '') => unsaved.has(routeKey);

const openPages = () => navigationRef.getRootState()?.routes.map(({ key }) => key) ?? [];

function resume(): void {
  const allowed = waiting.filter(({ isAllowed }) => isAllowed());
  waiting = waiting.filter((each) => !allowed.includes(each));
  for (const { goOn } of allowed) goOn();
}
navigationRef.addListener('state', resume);

/** React ends all old effects before it starts the new ones: in between, nothing seems to be unsaved. */
const resumeSoon = () => queueMicrotask(resume);

/**
 * Waits until the user is back on one of the pages that are open now, and `isFree`. What was pressed
 * meanwhile, such as the way to the new order, can be looked at first.
 */
function waitUntil(isFree: (shownPage: string) => boolean): Promise<void> {
  const open = openPages();
  return new Promise((goOn) => {
    const isAllowed = () => {
      const shown = openPages().at(-1) ?? '';
      return open.includes(shown) && isFree(shown);
    };
    waiting.push({ isAllowed, goOn });
  });
}

/** For what opens a page. It only waits for a payment, and then until the purchase is left. */
export async function whenPaid(): Promise<void> {
  if (payments > 0) await waitUntil((shown) => payments === 0 && !hasUnsavedInput(shown));
}

/** For what closes all pages. */
export async function whenAllIsSaved(): Promise<void> {
  const isFree = () => payments === 0 && unsaved.size === 0;
  if (!isFree()) await waitUntil(isFree);
}

/** Nothing interrupts a payment until the returned function is called. */
export function beginPayment(): () => void {
  payments += 1;
  return () => {
    payments -= 1;
    resumeSoon();
  };
}

/** The page counts as unsaved until the returned function is called. */
export function markUnsaved(routeKey: string): () => void {
  const add = (count: number) => unsaved.set(routeKey, (unsaved.get(routeKey) ?? 0) + count);
  add(1);
  return () => {
    add(-1);
    if (unsaved.get(routeKey) === 0) unsaved.delete(routeKey);
    resumeSoon();
  };
}

export function usePaying(isPaying: boolean): void {
  useEffect(() => (isPaying ? beginPayment() : undefined), [isPaying]);
}

/** Tells that something typed or chosen in the page around the component would be lost with it. */
export function useUnsavedInput(isUnsaved: boolean): void {
  const key = useContext(NavigationRouteContext)?.key;
  useEffect(() => (isUnsaved && key ? markUnsaved(key) : undefined), [isUnsaved, key]);
}
