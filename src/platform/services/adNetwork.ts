import { record } from './recorder';

/** Reports a conversion value to iOS's ad network; the native call goes here. */
export async function setConversionValue(value: number): Promise<void> {
  record('adNetwork', 'setConversionValue', value);
}
