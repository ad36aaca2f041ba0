import { beforeEach, expect, test, vi } from 'vitest';
import { type Creation, idempotentCreation } from './createOnce';

type Tent = { id: number; name: string };

/** The records that the service has, and the faults of the next requests. */
let stored: Tent[];
let faults: (number | 'lost' | 'offline' | undefined)[];
const reported = vi.fn();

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
      const tent = { id: stored.length + 1, name };
      stored.push(tent);
      return tent;
    }),
  find: (sent) => request(() => stored.find((tent) => tent.name === sent)),
  edit: ({ id }) =>
    request(() => {
      const tent = stored.find((each) => each.id === id) ?? fail(404);
      return Object.assign(tent, { name });
    }),
  onCreated: ({ name: made }) => reported(made),
});

beforeEach(() => {
  stored = [];
  reported.mockClear();
});

/**
 * Submits the form once with each of these names; returns the last result and the reported records.
 */
async function submit(names: string[], ...ends: typeof faults) {
  faults = ends;
  const { createOnce, close } = idempotentCreation<string, Tent>();
  const answers: (string | undefined)[] = [];
  for (const name of names) {
    const tent = await createOnce(name, creation(name)).catch(() => undefined);
    answers.push(tent?.name);
  }
  close();
  await vi.waitFor(() => expect(faults).toEqual([]));
  await new Promise((resolve) => setTimeout(resolve));
  return { answers, names: stored.map(({ name }) => name), reported: reported.mock.calls.flat() };
}

test.each<[string, string[], typeof faults, Awaited<ReturnType<typeof submit>>]>([
  ['a lost response', ['a'], ['lost'], { answers: ['a'], names: ['a'], reported: ['a'] }],
  ['a proxy timeout', ['a'], [504], { answers: ['a'], names: ['a'], reported: ['a'] }],
  ['a rejected request', ['a'], [400], { answers: [undefined], names: [], reported: [] }],
  [
    'a retry with changed input',
    ['a', 'b'],
    ['lost', 'offline'],
    { answers: [undefined, 'b'], names: ['b'], reported: ['b'] },
  ],
  [
    'a lost response to the edit of the found record',
    ['a', 'b', 'c'],
    ['lost', 'offline', undefined, 'lost'],
    { answers: [undefined, undefined, 'c'], names: ['c'], reported: ['c'] },
  ],
  [
    'closing the form although the record was created',
    ['a'],
    ['lost', 'offline'],
    { answers: [undefined], names: ['a'], reported: ['a'] },
  ],
  [
    'closing the form without a created record',
    ['a'],
    ['offline', 'offline'],
    { answers: [undefined], names: [], reported: [] },
  ],
])('%s', async (_, names, ends, result) => {
  expect(await submit(names, ...ends)).toEqual(result);
});

test('creates a new record if the found one was deleted elsewhere', async () => {
  faults = ['lost', 'offline'];
  const { createOnce } = idempotentCreation<string, Tent>();
  await expect(createOnce('a', creation('a'))).rejects.toThrow();
  const { edit, ...rest } = creation('b');
  const removing: typeof edit = (made, sent) => {
    stored = [];
    return edit?.(made, sent) ?? Promise.resolve(undefined);
  };
  expect(await createOnce('b', { ...rest, edit: removing })).toMatchObject({ name: 'b' });
  expect(stored).toHaveLength(1);
});

test('calls onCreated once even if the form was closed during the request', async () => {
  faults = ['lost', 'offline'];
  const { createOnce, close } = idempotentCreation<string, Tent>();
  const end = createOnce('a', creation('a')).catch(() => undefined);
  close();
  await end;
  await vi.waitFor(() => expect(reported.mock.calls).toEqual([['a']]));
});

test('submitting again while the last record is looked for does nothing', async () => {
  faults = ['lost', 'offline'];
  const { createOnce } = idempotentCreation<string, Tent>();
  await expect(createOnce('a', creation('a'))).rejects.toThrow();
  const tents = await Promise.all(['a', 'a'].map((name) => createOnce(name, creation(name))));
  expect(tents).toEqual([{ id: 1, name: 'a' }, undefined]);
  expect(reported.mock.calls).toEqual([['a']]);
});

test('without edit, finds the record for the same input and creates another one for other input', async () => {
  const { createOnce } = idempotentCreation<string, Tent>();
  const make = (name: string) => createOnce(name, { ...creation(name), edit: undefined });
  for (const name of ['a', 'b']) {
    faults = ['lost', 'offline'];
    await expect(make(name)).rejects.toThrow();
    await make('a');
  }
  expect(stored.map(({ name }) => name)).toEqual(['a', 'b']);
});
