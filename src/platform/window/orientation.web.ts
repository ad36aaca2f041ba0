/** A page can't be locked. */
export async function lockPortrait(): Promise<void> {}

export function onOrientation(listener: (orientation: string) => void): () => void {
  const landscape = window.matchMedia('(orientation: landscape)');
  const tell = () => listener(landscape.matches ? 'LANDSCAPE-LEFT' : 'PORTRAIT');
  landscape.addEventListener('change', tell);
  return () => landscape.removeEventListener('change', tell);
}
