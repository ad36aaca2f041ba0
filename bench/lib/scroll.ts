import type { Page } from '@playwright/test';

/** Scrolls the list by `step` points in each frame, until its end or for `frames` frames. */
export function scroll(page: Page, list: string, step: number, frames = Number.POSITIVE_INFINITY) {
  return page.evaluate(
    async ([id, by, most]) => {
      const element = document.getElementById(id);
      if (!element) throw new Error(`There is no list "${id}"`);
      for (let frame = 0, before = -1; frame < most && before !== element.scrollTop; frame += 1) {
        before = element.scrollTop;
        element.scrollTop += by;
        await new Promise(requestAnimationFrame);
      }
    },
    [list, step, frames] as const,
  );
}
