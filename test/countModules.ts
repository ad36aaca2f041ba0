declare global {
  /** So many modules of a bundle have run. */
  var startedModules: number;
}

/** Runs before a bundle does. Each module counts when something first asks for it. */
export function countModules(realm: object = globalThis): void {
  type Define = (factory: (...given: unknown[]) => unknown, ...rest: unknown[]) => void;
  const counted = Object.assign(realm, { startedModules: 0 });
  let define: Define | undefined;
  Object.defineProperty(realm, '__d', {
    get: () => define,
    set: (own: Define) => {
      define = (factory, ...rest) =>
        own(
          (...given) => {
            counted.startedModules += 1;
            return factory(...given);
          },
          ...rest,
        );
    },
  });
}
