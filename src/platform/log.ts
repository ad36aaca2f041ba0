// The one way to the console. A production build silences the console itself, at its entry.

export function log(...values: unknown[]): void {
  console.log(...values);
}

export function logWarn(...values: unknown[]): void {
  console.warn(...values);
}

export function logError(...values: unknown[]): void {
  console.error(...values);
}
