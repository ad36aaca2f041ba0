import { startActivityAsync } from 'expo-intent-launcher';
import { type Intent, parseIntent } from './intentAddress';

const FLAG_ACTIVITY_NEW_TASK = 0x10000000;

/**
 * Opens an "intent:" address of a web page in the app that it names or, when no app takes it, the
 * store's page of that app. Rejects when neither works.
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

/** Apps decide themselves which of their screens a page may open: the category asks for those. */
async function start({ action, data }: Intent): Promise<void> {
  await startActivityAsync(action, {
    data,
    category: 'android.intent.category.BROWSABLE',
    flags: FLAG_ACTIVITY_NEW_TASK,
  });
}
