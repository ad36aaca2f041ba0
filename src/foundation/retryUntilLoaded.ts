import { log } from '@/platform/log';

const PAUSE = 3_000;

/** For code that browsers fetch late: what can't be had now is asked for again, until it is there. */
export async function retryUntilLoaded<Code>(load: () => Promise<Code>): Promise<Code> {
  try {
    return await load();
  } catch (error) {
    log('Code that could not be loaded', error);
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return retryUntilLoaded(load);
  }
}
