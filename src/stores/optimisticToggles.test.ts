/*
 * Drives the toggles with a fake `send` whose promises are settled by hand, so that taps land
 * exactly while a request is open. The first test runs one, two and three taps and compares the
 * drawn state, the values sent and the result of the first tap. The second one rejects requests
 * instead. Both finish with an empty list of pending states.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { createOptimisticToggles } from './optimisticToggles';

beforeAll(() => {
  // Runs frame callbacks from a timer, so that waiting for a frame ends without a screen.
  vi.stubGlobal('requestAnimationFrame', (act: () => void) => setTimeout(act));
});
afterAll(() => {
  vi.unstubAllGlobals();
});

/** Draws a record that is off until the response arrives. */
const drawn = (wishes: ReturnType<typeof createOptimisticToggles<number>>) =>
  wishes.over(1, false, (_, isOn) => isOn);

it.each([
  { presses: 1, sent: [true], told: true },
  { presses: 2, sent: [true, false], told: false },
  { presses: 3, sent: [true], told: true },
])('after $presses taps during the request it ends in the state of the last tap', async (row) => {
  const wishes = createOptimisticToggles<number>();
  const sent: boolean[] = [];
  const answers: (() => void)[] = [];
  const toggle = () =>
    wishes.toggle(1, false, (isOn) => {
      sent.push(isOn);
      return new Promise((done) => answers.push(() => done(true)));
    });
  const told = toggle();
  // `send` runs only after `afterPaint`, so the test waits for it before it taps again.
  await expect.poll(() => sent).toEqual([true]);
  for (let press = 1; press < row.presses; press += 1) {
    expect(drawn(wishes)).toBe(press % 2 === 1);
    expect(await toggle()).toBeUndefined();
  }
  expect(drawn(wishes)).toBe(row.told);
  expect(sent).toEqual([true]);
  answers[0]?.();
  // After two taps the wish is `false` again while the accepted request made the state `true`, so
  // a second request follows. After three taps both are `true` and the loop ends.
  if (row.sent.length > 1) await expect.poll(() => answers).toHaveLength(2);
  answers[1]?.();
  expect(await told).toBe(row.told);
  expect(sent).toEqual(row.sent);
  expect(wishes.all()).toEqual([]);
});

it('a failure shows the old state again, and is reported unless the user has undone the change', async () => {
  const wishes = createOptimisticToggles<number>();
  let refuse: ((error: Error) => void) | undefined;
  const toggle = () => wishes.toggle(1, false, () => new Promise((_, reject) => (refuse = reject)));
  const fail = async () => {
    await expect.poll(() => refuse).toBeDefined();
    refuse?.(new Error('No answer'));
    refuse = undefined;
  };
  const told = toggle();
  expect(drawn(wishes)).toBe(true);
  await fail();
  await expect(told).rejects.toThrow('No answer');
  expect(drawn(wishes)).toBe(false);

  const takenBack = toggle();
  await expect.poll(() => refuse).toBeDefined();
  // This tap sets the wish back to `false`, the state before the request, so the failure leaves
  // nothing to report.
  await toggle();
  await fail();
  expect(await takenBack).toBeUndefined();
  expect(wishes.all()).toEqual([]);
});
