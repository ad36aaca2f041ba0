/** Screen readers announce changes in this live region. */
export function announce(text: string): void {
  // A new element, so that a repeated text is announced again.
  const line = document.createElement('div');
  line.textContent = text;
  document.getElementById('announced')?.replaceChildren(line);
}

export function announceOnPhones(): void {}

export function announceLive(): void {}
