// Pictures of views, drawn as in the library's browser version.
import html2canvas from 'html2canvas';
import { saveFile } from '../files';
import type { NativeLibrary } from '../library';
import { findView, type NativeView } from '../react-native/views';
import { system } from '../settings';

const hasPhoto = (view: NativeView): boolean =>
  (view.name === 'ViewManagerAdapter_ExpoImage' && Boolean(view.props.source)) ||
  view.children.some(hasPhoto);

async function captureRef(tag: number): Promise<string> {
  const view = findView(tag);
  if (!view) throw new Error(`No view ${tag}`);
  // Android can't draw the bitmaps in which expo-image keeps photos (`view.draw` in ViewShot.java;
  // `rerenderIfNeeded` in ExpoImageViewWrapper.kt doesn't turn them off).
  if (system === 'android' && hasPhoto(view))
    throw new Error("Software rendering doesn't support hardware bitmaps");
  const canvas = await html2canvas(view.element as HTMLElement, { logging: false, useCORS: true });
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!picture) throw new Error('The view has no size');
  const uri = await saveFile(picture, 'png');
  // iPhones answer with a plain path (`captureRef` in RNViewShot.mm).
  return system === 'ios' ? uri.replace('file://', '') : uri;
}

export const viewShot: NativeLibrary = { modules: { RNViewShot: { captureRef } } };
