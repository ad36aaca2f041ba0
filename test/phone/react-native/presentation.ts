// What an iPhone shows above the app: the app's windows, and sheets of the system such as the photo
// picker. UIKit keeps them as a chain, each presented by the one below.
import { system } from '../settings';

/** UIKit's view controller. */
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

/** Where the system's sheets are presented (RCTUtils.mm 664, expo-modules-core's Utilities.swift 141). */
function topmost(): Controller {
  let top = app;
  while (top.above && !top.above.isLeaving) top = top.above;
  return top;
}

/**
 * Asks the user in a sheet of the system, which slides away after the answer. On iPhones there is no
 * answer at all if it can't be presented.
 */
export function inSheet<Answer>(ask: () => Promise<Answer>, cancelled: Answer): Promise<Answer> {
  if (system !== 'ios') return ask();
  return new Promise((resolve) => {
    const sheet: Controller = { gone: () => resolve(cancelled) };
    if (!present(sheet, topmost())) return;
    void ask().then((answer) => {
      resolve(answer);
      dismiss(sheet, true);
    });
  });
}
