import { expect, it } from 'vitest';
import { createLayer, openLayer, standsBeside, topLayer } from './layers';

it('a window waits for those that it does not stand in, and only for them', () => {
  const app = createLayer();
  const sheet = createLayer(app);
  const question = createLayer(sheet);
  const notice = createLayer(app);
  openLayer(question);
  const closeSheet = openLayer(sheet);
  openLayer(app);
  const closeNotice = openLayer(notice);

  expect([app, sheet, question, notice].map(standsBeside)).toEqual([false, false, false, true]);
  expect(topLayer()).toBe(notice);
  closeNotice();
  expect(topLayer()).toBe(question);
  closeSheet();
  expect(standsBeside(notice)).toBe(true);
});
