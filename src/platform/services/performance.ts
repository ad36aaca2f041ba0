import { record } from './recorder';

/** Performance monitoring needs no calls of its own; the vendor's SDK is enabled here. */
export async function enable(): Promise<void> {
  record('performance', 'enable');
}
