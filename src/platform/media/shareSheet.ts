import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { fileAddress } from './files';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

// Android doesn't report a cancellation.

/**
 * Milliseconds until its sheet surely covers the app, which is told at once that the text was shared:
 * until then, a second tap would open another sheet.
 */
const OPENING = 1_000;

export async function shareText(message: string): Promise<ShareAnswer> {
  await Share.share({ message });
  await new Promise((resolve) => setTimeout(resolve, OPENING));
  return 'shared';
}

export async function shareFile(path: string): Promise<ShareAnswer> {
  await shareAsync(fileAddress(path));
  return 'shared';
}
