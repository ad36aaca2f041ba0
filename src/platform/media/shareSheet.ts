import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { fileAddress } from './files';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

// Android doesn't report a cancellation.

/** Milliseconds until its sheet surely covers the app. It doesn't tell when, or whether it is open. */
const OPENING = 1_000;
let openedAt = Number.NEGATIVE_INFINITY;

export async function shareText(message: string): Promise<ShareAnswer> {
  // The second tap of a double tap would open another one.
  if (performance.now() < openedAt + OPENING) return 'dismissed';
  openedAt = performance.now();
  await Share.share({ message });
  return 'shared';
}

export async function shareFile(path: string): Promise<ShareAnswer> {
  await shareAsync(fileAddress(path));
  return 'shared';
}
