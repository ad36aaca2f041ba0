import { record } from './recorder';

/** iOS tells the ad network how valuable this user is; the call to the system goes here. */
export async function setConversionValue(value: number): Promise<void> {
  record('adNetwork', 'setConversionValue', value);
}
