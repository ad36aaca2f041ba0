/** A browser has no such key; its own back button leaves the app. */
export function onBackPress(_listener: () => boolean): () => void {
  return () => undefined;
}
