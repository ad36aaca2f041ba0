// The one way to the console.

export function log(...values: unknown[]): void {
  console.log(...values);
}

export function logWarn(...values: unknown[]): void {
  console.warn(...values);
}

export function logError(...values: unknown[]): void {
  console.error(...values);
}

/** For a production build: nothing is written from now on, by libraries either. */
export function silence(): void {
  const nothing = () => undefined;
  Object.assign(console, { log: nothing, warn: nothing, error: nothing });
}
