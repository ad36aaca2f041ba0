import { record } from './recorder';

/** Performance monitoring measures by itself; the vendor's SDK is switched on here. */
export async function enable(): Promise<void> {
  record('performance', 'enable');
}
