// `/?link=…` starts the page with a link; later links are window events: `new CustomEvent('link', {
// detail: link })`.

export async function initialLink(): Promise<string> {
  return new URLSearchParams(window.location.search).get('link') ?? '';
}

export function onLink(listener: (link: string) => void): () => void {
  const receive = (event: Event) => listener((event as CustomEvent<string>).detail);
  window.addEventListener('link', receive);
  return () => window.removeEventListener('link', receive);
}

export function emitLink(link: string): void {
  window.dispatchEvent(new CustomEvent('link', { detail: link }));
}

export async function openAddress(address: string): Promise<void> {
  if (!/^(https?|mailto|tel|sms):/i.test(address)) throw new Error('No app takes this address');
  const link = document.createElement('a');
  link.href = address;
  link.rel = 'noopener';
  if (/^http/i.test(address)) link.target = '_blank';
  link.click();
}

/** Web pages can't open a browser's settings. */
export async function openAppSettings(): Promise<void> {
  window.alert('브라우저의 사이트 설정에서 허용해주세요');
}
