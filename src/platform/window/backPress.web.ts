/** Browsers have no such key; their back button leaves the app. */
export function onBackPress(_listener: () => boolean): () => void {
  return () => undefined;
}
