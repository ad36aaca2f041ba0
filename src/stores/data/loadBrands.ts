import { initializeStore, type RootStore } from '../root';

const BRANDS_A_PAGE = 100;
const RETRY_PAUSE = 3_000;

const pause = () => new Promise((resolve) => setTimeout(resolve, RETRY_PAUSE));

let latest = 0;

/**
 * Loads the brands page by page, for as long as it takes. There is one such chain in the app: a new
 * start ends the last one, which would otherwise put its late pages among the new ones.
 */
export async function loadBrands({ DataStore }: RootStore = initializeStore()): Promise<void> {
  latest += 1;
  const mine = latest;
  DataStore.getBrandsAsyncCancel();
  let page: string | undefined;
  let isOver = false;
  while (!isOver) {
    try {
      const response = await DataStore.getBrandsAsync({ page_size: BRANDS_A_PAGE }, page);
      page = response?.status === 200 ? (response.data?.next ?? undefined) : undefined;
      isOver = !page;
    } catch {
      if (mine === latest) await pause();
    }
    isOver ||= mine !== latest;
  }
}
