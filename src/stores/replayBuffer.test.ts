/*
 * Checks that two marks on one buffer stay independent, even after 250 additions have pushed it
 * past its capacity of 100 entries.
 */
import { expect, it } from 'vitest';
import { createReplayBuffer } from './replayBuffer';

it('returns the entries added since each mark, however many came before', () => {
  const journal = createReplayBuffer<number>();
  for (let entry = 0; entry < 250; entry += 1) journal.add(entry);
  const first = journal.mark();
  journal.add(250);
  const second = journal.mark();
  expect(second()).toEqual([]);
  journal.add(251);
  expect(first()).toEqual([250, 251]);
  expect(second()).toEqual([251]);
});
