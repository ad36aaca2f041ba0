import { expect, it } from 'vitest';
import { createLayer, hasToWait, openLayer, topLayer } from './layers';

it('on iOS a window waits until windows that do not contain it have closed, and is not topmost before', () => {
  const app = createLayer();
  const sheet = createLayer(app);
  const question = createLayer(sheet);
  const notice = createLayer(app);
  openLayer(question);
  const closeSheet = openLayer(sheet);
  openLayer(app);
  const closeNotice = openLayer(notice);

  const waiting = [app, sheet, question, notice].map((layer) => hasToWait(layer, 'ios'));
  expect(waiting).toEqual([false, false, false, true]);
  expect(topLayer('ios')).toBe(question);
  expect(topLayer('android')).toBe(notice);
  closeNotice();
  expect(topLayer('android')).toBe(question);
  closeSheet();
  expect(hasToWait(notice, 'ios')).toBe(true);
});
