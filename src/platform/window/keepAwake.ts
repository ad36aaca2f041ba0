import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { log } from '../log';

let count = 0;

/**
 * Keeps the phone from locking itself until the returned function is called. An iPhone that locks
 * ends uploads and the compressing of videos.
 */
export function keepAwake(): () => void {
  count += 1;
  const name = `work ${count}`;
  const fail = (error: unknown) => log('The phone may lock itself', error);
  const isAwake = activateKeepAwakeAsync(name).catch(fail);
  return () => void isAwake.then(() => deactivateKeepAwake(name)).catch(fail);
}
