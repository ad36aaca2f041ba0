import sheet from 'react-native-share';
import { fileAddress } from './files';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

// React Native's own `Share` answers as soon as the sheet opens, also if it is closed again.
async function open(content: { message: string } | { url: string }): Promise<ShareAnswer> {
  const { success } = await sheet.open({ ...content, failOnCancel: false });
  return success ? 'shared' : 'dismissed';
}

export const shareText = (message: string): Promise<ShareAnswer> => open({ message });
export const shareFile = (path: string): Promise<ShareAnswer> => open({ url: fileAddress(path) });
