import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { press } from './lib/screen';

/** The names of the controls on the screen that a finger would miss. */
function smallControls(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const least = 44;
    const roles = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch'];
    const controls = document.querySelectorAll(roles.map((role) => `[role=${role}]`).join());
    const size = (control: Element) => {
      const boxes = [control, ...control.querySelectorAll('*')].map((element) =>
        element.getBoundingClientRect(),
      );
      const from = (side: 'left' | 'top') => Math.min(...boxes.map((box) => box[side]));
      const to = (side: 'right' | 'bottom') => Math.max(...boxes.map((box) => box[side]));
      return [to('right') - from('left'), to('bottom') - from('top')].map(Math.round);
    };
    return [...controls].flatMap((control) => {
      if (!control.checkVisibility() || control.closest('[aria-hidden=true]')) return [];
      const [width = 0, height = 0] = size(control);
      const name = control.getAttribute('aria-label') ?? control.textContent;
      return width < least || height < least ? [`${name}: ${width} × ${height}`] : [];
    });
  });
}

test('a finger finds every control of the home and the store', async ({ app, page }) => {
  await app.openAs();
  await expect(page.getByTestId('home').getByRole('link').first()).toBeVisible();
  expect(await smallControls(page)).toEqual([]);
  await press(page, '스토어', 'tab');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
  expect(await smallControls(page)).toEqual([]);
});
