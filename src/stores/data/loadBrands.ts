import { initializeStore, type RootStore } from '../root';

const BRANDS_A_PAGE = 100;
const RETRY_PAUSE = 3_000;

const pause = () => new Promise((resolve) => setTimeout(resolve, RETRY_PAUSE));

let latest = 0;

/**
 * Loads all pages of the brand list, retrying as long as needed. Only one such load runs at a time:
 * a new one stops the last, whose late pages would mix with the new ones.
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
