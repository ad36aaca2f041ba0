import { startActivityAsync } from 'expo-intent-launcher';
import { type Intent, parseIntent } from './intentAddress';

const FLAG_ACTIVITY_NEW_TASK = 0x10000000;

/**
 * Opens an "intent:" address in the app that it names, or that app's store page if it isn't
 * installed. Rejects when neither works.
 */
export async function openIntent(address: string): Promise<void> {
  const intent = parseIntent(address);
  if (!intent) throw new Error('A page may not open this');
  try {
    await start(intent);
  } catch (error) {
    if (!intent.packageName) throw error;
    await start({
      action: 'android.intent.action.VIEW',
      data: `market://details?id=${intent.packageName}`,
    });
  }
}

/** With this category, Android opens only activities that allow being opened by web pages. */
async function start({ action, data }: Intent): Promise<void> {
  await startActivityAsync(action, {
    data,
    category: 'android.intent.category.BROWSABLE',
    flags: FLAG_ACTIVITY_NEW_TASK,
  });
}
