import { beforeEach, expect, test, vi } from 'vitest';
import { type Creation, creations } from './createOnce';

type Tent = { id: number; name: string };

/** The records that the service has, and the faults of the next requests. */
let held: Tent[];
let faults: (number | 'lost' | 'offline' | undefined)[];
const told = vi.fn();

const fail = (status?: number) => {
  throw Object.assign(new Error('failed'), status && { response: { status } });
};
const request = async <Answer>(act: () => Answer): Promise<Answer> => {
  const fault = faults.shift();
  if (fault === 'offline') fail();
  if (typeof fault === 'number' && fault !== 504) fail(fault);
  const answer = act();
  return fault === undefined ? answer : fail(fault === 504 ? 504 : undefined);
};

const creation = (name: string): Creation<string, Tent> => ({
  create: () =>
    request(() => {
      const tent = { id: held.length + 1, name };
      held.push(tent);
      return tent;
    }),
  find: (sent) => request(() => held.find((tent) => tent.name === sent)),
  edit: ({ id }) =>
    request(() => {
      const tent = held.find((each) => each.id === id) ?? fail(404);
      return Object.assign(tent, { name });
    }),
  onCreated: ({ name: made }) => told(made),
});

beforeEach(() => {
  held = [];
  told.mockClear();
});

/**
 * Submits the form once with each of these names; returns the last result and the reported records.
 */
async function press(names: string[], ...ends: typeof faults) {
  faults = ends;
  const { createOnce, close } = creations<string, Tent>();
  const answers: (string | undefined)[] = [];
  for (const name of names) {
    const tent = await createOnce(name, creation(name)).catch(() => undefined);
    answers.push(tent?.name);
  }
  close();
  await vi.waitFor(() => expect(faults).toEqual([]));
  await new Promise((resolve) => setTimeout(resolve));
  return { answers, names: held.map(({ name }) => name), told: told.mock.calls.flat() };
}

test.each<[string, string[], typeof faults, Awaited<ReturnType<typeof press>>]>([
  ['an answer that is lost', ['a'], ['lost'], { answers: ['a'], names: ['a'], told: ['a'] }],
  ['a proxy that gives up', ['a'], [504], { answers: ['a'], names: ['a'], told: ['a'] }],
  ['a refusal', ['a'], [400], { answers: [undefined], names: [], told: [] }],
  [
    'a second press with something else',
    ['a', 'b'],
    ['lost', 'offline'],
    { answers: [undefined, 'b'], names: ['b'], told: ['b'] },
  ],
  [
    'an edit of what was found, which is lost as well',
    ['a', 'b', 'c'],
    ['lost', 'offline', undefined, 'lost'],
    { answers: [undefined, undefined, 'c'], names: ['c'], told: ['c'] },
  ],
  [
    'giving up what was made after all',
    ['a'],
    ['lost', 'offline'],
    { answers: [undefined], names: ['a'], told: ['a'] },
  ],
  [
    'giving up what never came to be',
    ['a'],
    ['offline', 'offline'],
    { answers: [undefined], names: [], told: [] },
  ],
])('%s', async (_, names, ends, result) => {
  expect(await press(names, ...ends)).toEqual(result);
});

test('what was removed elsewhere meanwhile is made anew', async () => {
  faults = ['lost', 'offline'];
  const { createOnce } = creations<string, Tent>();
  await expect(createOnce('a', creation('a'))).rejects.toThrow();
  const { edit, ...rest } = creation('b');
  const removing: typeof edit = (made, sent) => {
    held = [];
    return edit?.(made, sent) ?? Promise.resolve(undefined);
  };
  expect(await createOnce('b', { ...rest, edit: removing })).toMatchObject({ name: 'b' });
  expect(held).toHaveLength(1);
});

test('closed on the way, the form still tells how it ended, and once', async () => {
  faults = ['lost', 'offline'];
  const { createOnce, close } = creations<string, Tent>();
  const end = createOnce('a', creation('a')).catch(() => undefined);
  close();
  await end;
  await vi.waitFor(() => expect(told.mock.calls).toEqual([['a']]));
});

test('without a way to edit it, the same one is found and another one is made', async () => {
  const { createOnce } = creations<string, Tent>();
  const make = (name: string) => createOnce(name, { ...creation(name), edit: undefined });
  for (const name of ['a', 'b']) {
    faults = ['lost', 'offline'];
    await expect(make(name)).rejects.toThrow();
    await make('a');
  }
  expect(held.map(({ name }) => name)).toEqual(['a', 'b']);
});
