import { useEffect, useState } from 'react';

type Screens = typeof import('./screens');

/** A page that could not be loaded is asked for again after so long. */
const PAUSE = 3_000;
/** The way in has been drawn by then. */
const QUIET_TIME = 1_000;

let loaded: Screens | undefined;

/** Everything behind the sign-in. In browsers the way in opens sooner without it. */
export async function loadScreens(): Promise<Screens> {
  loaded ??= (await import('../deferred')).loadScreens();
  return loaded;
}

/** Nothing until they are there. They are fetched ahead while somebody signs in. */
export function useScreens(isSignIn: boolean): Screens | undefined {
  const [screens, setScreens] = useState(loaded);
  useEffect(() => {
    if (screens) return;
    let timer: ReturnType<typeof setTimeout>;
    const load = () => {
      loadScreens().then(setScreens, () => {
        timer = setTimeout(load, PAUSE);
      });
    };
    timer = setTimeout(load, isSignIn ? 0 : QUIET_TIME);
    return () => clearTimeout(timer);
  }, [isSignIn, screens]);
  return screens;
}
