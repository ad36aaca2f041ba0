import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { fileAddress } from './files';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

// Android doesn't report a cancellation.

export async function shareText(message: string): Promise<ShareAnswer> {
  await Share.share({ message });
  return 'shared';
}

export async function shareFile(path: string): Promise<ShareAnswer> {
  await shareAsync(fileAddress(path));
  return 'shared';
}
