import { applySnapshot, getSnapshot } from 'mobx-state-tree';
import { expect, it } from 'vitest';
import { createStore } from '../root';

/** A recognisable value for every field that isn't a flag. */
function filled(value: unknown): unknown {
  if (Array.isArray(value)) return [{ id: 1 }];
  if (typeof value === 'string') return 'x';
  if (typeof value === 'number') return 5;
  return typeof value === 'boolean' ? value : { 1: [{ id: 1 }] };
}

it("keeps only public data and the phone's own settings for the next user", () => {
  const root = createStore();
  const fields = Object.entries(getSnapshot(root)).flatMap(([store, snapshot]) =>
    Object.entries<unknown>(snapshot).map(([field, value]) => ({ store, field, value })),
  );
  const tree: Record<string, Record<string, unknown>> = {};
  for (const { store, field, value } of fields) {
    tree[store] = { ...tree[store], [field]: filled(value) };
  }
  applySnapshot(root, tree);

  root.AuthStore.initializeAuthStore();

  const now = getSnapshot(root) as typeof tree;
  const left = fields.filter(
    ({ store, field, value }) =>
      typeof value !== 'boolean' &&
      JSON.stringify(now[store]?.[field]) === JSON.stringify(filled(value)),
  );
  const names = left.map(({ store, field }) => `${store}.${field}`);
  expect(names.filter((name) => !/^(Data|Payment|Media)Store/.test(name))).toEqual([
    'AuthStore.blockUserErrorCode',
    'HomeStore.homeModuleList',
    'ProductStore.productDetailModuleList',
    'CrewStore.crewChatHistoryList',
    'SearchStore.searchHistoryList',
    'SearchStore.searchLocationHistoryList',
    'SearchStore.searchChatHistoryList',
  ]);
});
