import {
  addOrientationChangeListener,
  lockAsync,
  Orientation,
  OrientationLock,
} from 'expo-screen-orientation';

const names: Partial<Record<Orientation, string>> = {
  [Orientation.PORTRAIT_UP]: 'PORTRAIT',
  [Orientation.PORTRAIT_DOWN]: 'PORTRAIT-UPSIDEDOWN',
  [Orientation.LANDSCAPE_LEFT]: 'LANDSCAPE-LEFT',
  [Orientation.LANDSCAPE_RIGHT]: 'LANDSCAPE-RIGHT',
};

export async function lockPortrait(): Promise<void> {
  await lockAsync(OrientationLock.PORTRAIT_UP);
}

export function onOrientation(listener: (orientation: string) => void): () => void {
  const subscription = addOrientationChangeListener(({ orientationInfo }) =>
    listener(names[orientationInfo.orientation] ?? 'UNKNOWN'),
  );
  return () => subscription.remove();
}
