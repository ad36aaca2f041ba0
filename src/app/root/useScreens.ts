import { useEffect, useState } from 'react';
import { retryUntilLoaded } from '@/foundation/retryUntilLoaded';

type Deferred = typeof import('../deferred');
type Screens = typeof import('./screens');

/**
 * Milliseconds after which the sign-in screen has been rendered, so that preloading doesn't delay
 * it.
 */
const PRELOAD_DELAY = 1_000;

let deferred: Promise<Deferred> | undefined;
let loaded: Screens | undefined;

/**
 * Loads everything behind the sign-in. In browsers it is a separate chunk, so that the sign-in
 * opens sooner.
 */
export function loadDeferred(): Promise<Deferred> {
  deferred ??= retryUntilLoaded(() => import('../deferred'));
  return deferred;
}

export async function loadScreens(): Promise<Screens> {
  loaded ??= (await loadDeferred()).loadScreens();
  return loaded;
}

/**
 * The screens behind the sign-in; undefined until they are loaded. They are preloaded while the
 * user signs in.
 */
export function useScreens(isSignIn: boolean): Screens | undefined {
  const [screens, setScreens] = useState(loaded);
  useEffect(() => {
    if (screens) return;
    const timer = setTimeout(() => loadScreens().then(setScreens), isSignIn ? 0 : PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, [isSignIn, screens]);
  return screens;
}
