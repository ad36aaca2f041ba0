// The cost of the stores: changing one product in lists with 10,000 records, a message that arrives in
// a long chat, the memory of frozen records, and what the start reads from the phone's storage.
import { localValues } from '../service/environment';
import type { ChatMessage, ProductData } from '../src/records';
import { median } from './lib/compare';

const COUNT = 10_000;
const lists = {
  ProductStore: ['productList', 'recentViewedProductList'],
  SearchStore: [
    'searchTotalProductList',
    'searchProductList',
    'searchRecentViewedProductList',
    'searchRecommendProductList',
  ],
  HomeStore: [
    'homeRecentViewedProductList',
    'homeRecentViewedProductSimilarList',
    'homePopularProductList',
    'homeNewProductList',
  ],
  UserStore: ['mySellTotalProductList', 'likeProductList'],
} as const;
const storeNames = Object.keys(lists) as (keyof typeof lists)[];
const fields = storeNames.flatMap((store) => lists[store].map((list) => ({ store, list })));
const length = Math.ceil(COUNT / fields.length);

const products = (count: number): ProductData[] =>
  Array.from({ length: count }, (_, id) => ({
    id,
    title: `가벼운 2인용 텐트 ${id}`,
    price: 10_000 + id,
    images: [{ url: `https://media.example/products/${id}.jpg` }],
    area: { id: id % 50, address: '서울특별시 종로구 부암동', dong: '부암동' },
    user: { id: id % 900, nickname: `산들${id % 900}` },
    like_count: id % 30,
    is_like: false,
  }));

const message = (id: number): ChatMessage => ({
  id,
  type: 'chat_message',
  message: `저는 ${id}번 출구예요`,
  created_at: new Date(id * 60_000).toISOString(),
  user: { id: id % 50, nickname: `산들${id % 50}` },
  unread_count: id % 4,
});

/** The median time of one run in milliseconds, without the first runs, which warm up the engine. */
function time(run: (round: number) => void): number {
  const times = Array.from({ length: 600 }, (_, round) => {
    const start = performance.now();
    run(round);
    return performance.now() - start;
  });
  return median(times.slice(300));
}

/** The memory in bytes that the created object uses. */
function size(make: () => object): number {
  globalThis.gc?.();
  const start = process.memoryUsage().heapUsed;
  const held = make();
  globalThis.gc?.();
  const end = process.memoryUsage().heapUsed;
  return Object.keys(held).length ? end - start : 0;
}

const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`;

async function main() {
  // A plain object, since reading Node's `process.env` is slow. In the app's bundle the value is
  // inlined.
  process.env = { ...process.env, NODE_ENV: 'production' };
  globalThis.__QUAREL_ENV__ = localValues('http://127.0.0.1:1');
  // Uses the browser's variants of platform modules, as the unit tests do.
  const { createViteServer } = await import('vitest/node');
  const { default: vitest } = await import('../vitest.config.mjs');
  const vite = await createViteServer({
    configFile: false,
    define: vitest.define,
    resolve: vitest.resolve,
    server: { middlewareMode: true, hmr: false, ws: false },
    optimizeDeps: { noDiscovery: true },
    logLevel: 'error',
  });
  const load = <Module>(path: string) => vite.ssrLoadModule(path) as Promise<Module>;
  const { createStore } = await load<typeof import('../src/stores/root')>('/src/stores/root.ts');
  const saved = await load<typeof import('../src/foundation/saved')>('/src/foundation/saved.ts');
  const { storage } = await load<typeof import('../src/platform/storage/storage')>(
    '/src/platform/storage/storage.web.ts',
  );

  const root = createStore();
  const { ProductStore } = root;
  root.change(() => {
    for (const { store, list } of fields) Object.assign(root[store], { [list]: products(length) });
  });
  let plain = fields.map(() => products(length));
  const inStores = time((round) =>
    ProductStore.updateProductListItem({ id: round % length, like_count: round }),
  );
  const inArrays = time((round) => {
    const change = { id: round % length, like_count: round };
    plain = plain.map((list) =>
      list.map((item) => (item.id === change.id ? { ...item, ...change } : item)),
    );
  });
  const before = ProductStore.productList;
  ProductStore.updateProductListItem({ id: 1, title: '' });
  const kept = ProductStore.productList.filter((item, index) => item === before[index]).length;
  console.log(
    `One changed product in ${fields.length} lists with ${fields.length * length} records`,
  );
  console.log(`  stores         ${inStores.toFixed(3)} ms`);
  console.log(`  plain arrays   ${inArrays.toFixed(3)} ms`);
  console.log(`  stores take    ${(inStores / inArrays).toFixed(2)} times as long`);
  console.log(`  rows that keep their identity: ${kept} of ${length}`);

  const { chatRows } = await load<typeof import('../src/components/chat/list/chatRows')>(
    '/src/components/chat/list/chatRows.ts',
  );
  const { RoomReader } = await load<typeof import('../src/components/chat/list/RoomReader')>(
    '/src/components/chat/list/RoomReader.ts',
  );
  console.log('A message that arrives in an open chat, with its row');
  for (const count of [300, 30_000]) {
    const { MessageStore } = root;
    const reader = new RoomReader(MessageStore, count, () => undefined);
    const newestFirst = Array.from({ length: count }, (_, index) => message(count - index));
    MessageStore.setMessageDetailChatList(count, newestFirst);
    let rows = chatRows(reader.messages);
    const arrival = time((round) => {
      MessageStore.setMessageDetailChat(count, message(count + 1 + round));
      rows = chatRows(reader.messages, 1, rows);
      reader.letGo(rows[5]?.key ?? '', false);
    });
    console.log(`${`  ${count} loaded`.padEnd(17)}${arrival.toFixed(3)} ms`);
  }

  const plainSize = size(() => products(COUNT));
  const tree = createStore();
  const storeSize = size(() => {
    tree.change(() => Object.assign(tree.ProductStore, { productList: products(COUNT) }));
    return tree.ProductStore.productList;
  });
  console.log(`${COUNT} products`);
  console.log(`  in a store     ${megabytes(storeSize)}`);
  console.log(`  plain          ${megabytes(plainSize)}`);

  let reads = 0;
  const { get, multiGet } = storage;
  storage.get = (key) => {
    reads += 1;
    return get(key);
  };
  storage.multiGet = (keys) => {
    reads += 1;
    return multiGet(keys);
  };
  const start = performance.now();
  await saved.restoreSaved();
  console.log('Restoring the state at the start');
  console.log(`  reads of the key-value store: ${reads}`);
  console.log(`  time           ${(performance.now() - start).toFixed(2)} ms`);
  await vite.close();
}

main().then(
  () => process.exit(),
  (error) => {
    console.error(error);
    process.exit();
  },
);
