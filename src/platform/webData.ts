import { requireNativeModule } from 'expo';
import { log } from './log';

/** Empties what web pages have stored on the phone, which also signs the user out of them. */
export async function clearWebData(): Promise<void> {
  try {
    // From `modules/web-data`.
    await requireNativeModule<{ clear: () => Promise<void> }>('WebData').clear();
  } catch (error) {
    log('The data of web pages stay', error);
  }
}
