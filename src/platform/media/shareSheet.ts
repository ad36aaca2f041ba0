import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { fileAddress } from './files';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

/** Android doesn't report a cancellation: the result is always "shared". */
export async function shareText(message: string): Promise<ShareAnswer> {
  const { action } = await Share.share({ message });
  return action === Share.sharedAction ? 'shared' : 'dismissed';
}

export async function shareFile(path: string): Promise<ShareAnswer> {
  const url = fileAddress(path);
  if (Platform.OS === 'android') {
    await shareAsync(url);
    return 'shared';
  }
  const { action } = await Share.share({ url });
  return action === Share.sharedAction ? 'shared' : 'dismissed';
}
