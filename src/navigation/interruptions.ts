import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { afterSystemSheet } from '@/platform/window/systemSheet';
import { navigationRef, onNavigation } from './handle';

// Links, push messages and the service's remote switches can interrupt the user. They must not
// discard unsaved input or end a payment: they open a page above it, ask, or wait. They also wait for
// the system's photo picker and share sheet.

/** Unsaved input, each with the route key of its page. */
const unsaved = new Set<{ page: string }>();
let payments = 0;

export const hasUnsavedInput = (page = '') => [...unsaved].some((input) => input.page === page);

/** Whether a page above the one at this place has unsaved input, which returning would discard. */
export const hasUnsavedAfter = (place: number, routes: readonly { key?: string }[]) =>
  routes.slice(place + 1).some(({ key }) => hasUnsavedInput(key));

const openPages = () => navigationRef.current?.getRootState()?.routes.map(({ key }) => key) ?? [];
let shownPage = '';

/**
 * Whether the user is on one of the pages that were open when something began to wait. A page that
 * was opened since, such as a new order's, can be read first. While the app starts, none is open.
 */
const isBackOn = (pages: readonly string[]) => pages.length === 0 || pages.includes(shownPage);

/** Pending interruptions, each with its condition. */
let waiting: { isAllowed: () => boolean; proceed: () => void }[] = [];

function resume(): void {
  shownPage = openPages().at(-1) ?? '';
  const allowed = waiting.filter(({ isAllowed }) => isAllowed());
  waiting = waiting.filter((each) => !allowed.includes(each));
  for (const { proceed } of allowed) proceed();
}
onNavigation(resume);

/**
 * React runs all effect cleanups before the new effects: in between, nothing seems to be unsaved.
 */
const resumeSoon = () => queueMicrotask(resume);

/** Waits until `isFree`, and the user is back on one of the pages that are open now. */
function waitUntil(isFree: () => boolean): Promise<void> {
  const pages = openPages();
  return new Promise((proceed) => {
    waiting.push({ isAllowed: () => isBackOn(pages) && isFree(), proceed });
  });
}

/**
 * For interruptions that open a page. They wait only for a payment, until the user has left the
 * purchase.
 */
export async function afterPayment(): Promise<void> {
  if (payments > 0) await waitUntil(() => payments === 0 && !hasUnsavedInput(shownPage));
  await new Promise<void>(afterSystemSheet);
}

/** For interruptions that close all pages. */
export async function afterUnsavedInput(): Promise<void> {
  const isFree = () => payments === 0 && unsaved.size === 0;
  if (!isFree()) await waitUntil(isFree);
  await new Promise<void>(afterSystemSheet);
}

/** Delays all interruptions until the returned function is called. */
export function beginPayment(): () => void {
  payments += 1;
  return () => {
    payments -= 1;
    resumeSoon();
  };
}

/** Marks the page as having unsaved input until the returned function is called. */
export function markUnsaved(page: string): () => void {
  const input = { page };
  unsaved.add(input);
  return () => {
    unsaved.delete(input);
    resumeSoon();
  };
}

export function usePaying(isPaying: boolean): void {
  useEffect(() => (isPaying ? beginPayment() : undefined), [isPaying]);
}

/** Marks the surrounding page as having unsaved input while `isUnsaved`. */
export function useUnsavedInput(isUnsaved: boolean): void {
  const page = useContext(NavigationRouteContext)?.key;
  useEffect(() => (isUnsaved && page ? markUnsaved(page) : undefined), [isUnsaved, page]);
}
