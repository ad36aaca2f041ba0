// The app's only access to the console.

export function log(...values: unknown[]): void {
  console.log(...values);
}

export function logWarn(...values: unknown[]): void {
  console.warn(...values);
}

export function logError(...values: unknown[]): void {
  console.error(...values);
}

/** For production builds: silences the console for libraries too. */
export function silence(): void {
  const nothing = () => undefined;
  Object.assign(console, { log: nothing, warn: nothing, error: nothing });
}
