import sheet from 'react-native-share';
import { afterSystemSheet, inSystemSheet } from '../window/systemSheet';
import { fileAddress } from './files';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

// React Native's own `Share` ends the app when two apps in its sheet are cancelled one after the other:
// it calls back twice (`showShareActionSheetWithOptions` in RCTActionSheetManager.mm).
async function open(content: { message: string } | { url: string }): Promise<ShareAnswer> {
  const answer = inSystemSheet(sheet.open({ ...content, failOnCancel: false }));
  const closed = new Promise<undefined>((resolve) => afterSystemSheet(() => resolve(undefined)));
  return (await Promise.race([answer, closed]))?.success ? 'shared' : 'dismissed';
}

export const shareText = (message: string): Promise<ShareAnswer> => open({ message });
export const shareFile = (path: string): Promise<ShareAnswer> => open({ url: fileAddress(path) });
