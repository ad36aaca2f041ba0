// What covers the app: its own windows, and the system's dialogs and sheets, such as the photo picker.
import { emit } from '../engine';
import { system } from '../settings';

export const tellAppState = (state: 'active' | 'inactive' | 'background') =>
  emit('appStateDidChange', { app_state: state });

/** Tells the app that it is covered meanwhile. It gets the answer before it is active again. */
async function whileCovered<Answer>(
  state: 'inactive' | 'background',
  ask: () => Promise<Answer>,
): Promise<Answer> {
  tellAppState(state);
  try {
    return await ask();
  } finally {
    setTimeout(() => tellAppState('active'));
  }
}

/** Asks for a permission, in a dialog of the system. */
export const inPrompt = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  whileCovered(system === 'ios' ? 'inactive' : 'background', ask);

/**
 * A window or sheet on an iPhone (UIKit's view controller). They form a chain, each presented by the
 * one below.
 */
export type Controller = {
  /** What it presents, also while that slides away. */
  above?: Controller;
  /** What presents it. */
  below?: Controller;
  isLeaving?: boolean;
  shown?: () => void;
  gone?: () => void;
};

/** The app itself. */
export const app: Controller = {};

/** Milliseconds in which a sheet of the system slides away. */
const SLIDE = 400;

/**
 * Does nothing, and never calls back, if `from` already presents something, even if that is sliding
 * away.
 */
export function present(controller: Controller, from: Controller): boolean {
  if (from.above) return false;
  from.above = controller;
  controller.below = from;
  controller.isLeaving = false;
  setTimeout(() => controller.shown?.());
  return true;
}

/** `dismissViewController`: closes what the controller presents, if anything, instead of itself. */
export function dismiss(controller: Controller, isAnimated = false): void {
  const closing = controller.above ?? controller;
  if (!closing.below || closing.isLeaving) return;
  closing.isLeaving = true;
  if (!isAnimated) {
    remove(closing);
    return;
  }
  // It still takes all touches.
  const slide = document.createElement('div');
  slide.style.cssText = 'position: fixed; inset: 0; z-index: 1';
  document.body.append(slide);
  setTimeout(() => {
    slide.remove();
    remove(closing);
  }, SLIDE);
}

function remove(controller: Controller): void {
  if (controller.above) remove(controller.above);
  if (controller.below) controller.below.above = undefined;
  controller.below = undefined;
  controller.gone?.();
}

/**
 * Where the system's sheets are presented (`RCTPresentedViewController` in RCTUtils.mm,
 * `currentViewController` in expo-modules-core's Utilities.swift).
 */
function topmost(): Controller {
  let top = app;
  while (top.above && !top.above.isLeaving) top = top.above;
  return top;
}

/**
 * Asks the user in a sheet of the system, which slides away after the answer. On iPhones there is no
 * answer at all if it can't be presented. Android opens another activity: the app is in the background.
 */
export function inSheet<Answer>(ask: () => Promise<Answer>, cancelled: Answer): Promise<Answer> {
  if (system !== 'ios') return whileCovered('background', ask);
  return new Promise((resolve) => {
    const sheet: Controller = { gone: () => resolve(cancelled) };
    if (!present(sheet, topmost())) return;
    void ask().then((answer) => {
      resolve(answer);
      dismiss(sheet, true);
    });
  });
}
