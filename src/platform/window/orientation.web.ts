/** Browsers can't lock the orientation of a page. */
export async function lockPortrait(): Promise<void> {}

export function onOrientation(listener: (orientation: string) => void): () => void {
  const landscape = window.matchMedia('(orientation: landscape)');
  const report = () => listener(landscape.matches ? 'LANDSCAPE-LEFT' : 'PORTRAIT');
  landscape.addEventListener('change', report);
  return () => landscape.removeEventListener('change', report);
}
