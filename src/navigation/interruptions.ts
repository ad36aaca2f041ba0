import { NavigationRouteContext } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useContext, useEffect } from 'react';
import { afterSystemSheet } from '@/platform/window/systemSheet';
import { navigationRef } from './handle';

// Links, push messages and the service's remote switches can interrupt the user. They must not
// discard unsaved input or end a payment: they open a page above it, ask, or wait. They also wait for
// the system's photo picker and share sheet.

/** The number of components with unsaved input in each page, by its route key. */
const unsaved = new Map<string, number>();
/** The pages that ask before they discard their input, by their route keys. */
const asking = new Set<string>();
let payments = 0;

/** Pending interruptions, each with its condition. */
let waiting: { isAllowed: () => boolean; proceed: () => void }[] = [];

export const hasUnsavedInput = (routeKey = '') => unsaved.has(routeKey);

/** Whether a page above the one at this place has unsaved input, which returning would discard. */
export const hasUnsavedAfter = (place: number, routes: readonly { key?: string }[]) =>
  routes.slice(place + 1).some(({ key }) => hasUnsavedInput(key));

const openPages = () => navigationRef.getRootState()?.routes.map(({ key }) => key) ?? [];

type Question = { pages: readonly string[]; answer: (isAgreed: boolean) => void };
/** The last move that had to ask before it closes pages. */
let question: Question | undefined;
const shownQuestion = observable.box<Question>(undefined, { deep: false });
export const leaveQuestion = () => shownQuestion.get();

/**
 * Runs a move to the tabs, which closes all pages above them. If one of them has unsaved input, the
 * user is asked first. The question waits while a page is shown that was opened since.
 */
export function closePages(close: () => void): void {
  const pages = openPages();
  if (pages.every((page) => !hasUnsavedInput(page) || asking.has(page))) {
    close();
    return;
  }
  const answer = (isAgreed: boolean) => {
    question = undefined;
    runInAction(() => shownQuestion.set(undefined));
    if (isAgreed) close();
  };
  question = { pages, answer };
  askAgain();
}

function askAgain(): void {
  const pages = openPages();
  const isBack = question?.pages.includes(pages.at(-1) ?? '');
  if (isBack && !pages.some(hasUnsavedInput)) question?.answer(true);
  else runInAction(() => shownQuestion.set(isBack ? question : undefined));
}

function resume(): void {
  if (question) askAgain();
  const allowed = waiting.filter(({ isAllowed }) => isAllowed());
  waiting = waiting.filter((each) => !allowed.includes(each));
  for (const { proceed } of allowed) proceed();
}
navigationRef.addListener('state', resume);

/**
 * React runs all effect cleanups before the new effects: in between, nothing seems to be unsaved.
 */
const resumeSoon = () => queueMicrotask(resume);

/**
 * Waits until `isFree`, and the user is back on one of the pages that are open now. So a page that
 * was opened meanwhile, such as a new order's, can be read first.
 */
function waitUntil(isFree: (shownPage: string) => boolean): Promise<void> {
  const open = openPages();
  return new Promise((proceed) => {
    const isAllowed = () => {
      const shown = openPages().at(-1) ?? '';
      return open.includes(shown) && isFree(shown);
    };
    waiting.push({ isAllowed, proceed });
  });
}

/**
 * For interruptions that open a page. They wait only for a payment, until the user has left the
 * purchase.
 */
export async function afterPayment(): Promise<void> {
  if (payments > 0) await waitUntil((shown) => payments === 0 && !hasUnsavedInput(shown));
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

/**
 * Marks the surrounding page as having unsaved input while `isUnsaved`. `asksItself`: the page asks
 * before it discards that.
 */
export function useUnsavedInput(isUnsaved: boolean, asksItself = false): void {
  const key = useContext(NavigationRouteContext)?.key;
  useEffect(() => (isUnsaved && key ? markUnsaved(key) : undefined), [isUnsaved, key]);
  useEffect(() => {
    if (!isUnsaved || !asksItself || !key) return;
    asking.add(key);
    return () => {
      asking.delete(key);
    };
  }, [isUnsaved, asksItself, key]);
}
