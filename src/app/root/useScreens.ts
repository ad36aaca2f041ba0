import { useEffect, useState } from 'react';
import { retryUntilLoaded } from '@/foundation/retryUntilLoaded';

type Deferred = typeof import('../deferred');
type Screens = typeof import('./screens');

/** The way in has been drawn by then. */
const QUIET_TIME = 1_000;

let deferred: Promise<Deferred> | undefined;
let loaded: Screens | undefined;

/** Everything behind the sign-in. In browsers the way in opens sooner without it. */
export function loadDeferred(): Promise<Deferred> {
  deferred ??= retryUntilLoaded(() => import('../deferred'));
  return deferred;
}

export async function loadScreens(): Promise<Screens> {
  loaded ??= (await loadDeferred()).loadScreens();
  return loaded;
}

/** Nothing until they are there. They are fetched ahead while somebody signs in. */
export function useScreens(isSignIn: boolean): Screens | undefined {
  const [screens, setScreens] = useState(loaded);
  useEffect(() => {
    if (screens) return;
    const timer = setTimeout(() => loadScreens().then(setScreens), isSignIn ? 0 : QUIET_TIME);
    return () => clearTimeout(timer);
  }, [isSignIn, screens]);
  return screens;
}
