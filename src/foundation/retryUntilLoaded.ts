import { log } from '@/platform/log';

const PAUSE = 3_000;

/** Loads a code chunk that browsers fetch on demand, retrying until it succeeds. */
export async function retryUntilLoaded<Code>(load: () => Promise<Code>): Promise<Code> {
  try {
    return await load();
  } catch (error) {
    log('Code that could not be loaded', error);
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return retryUntilLoaded(load);
  }
}
