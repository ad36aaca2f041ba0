/** A screen reader says what changes in this element of the page. */
export function announce(text: string): void {
  // A new one, so that the same words are said again.
  const line = document.createElement('div');
  line.textContent = text;
  document.getElementById('announced')?.replaceChildren(line);
}

export function announceOnPhones(): void {}

export function announceLive(): void {}
