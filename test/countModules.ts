declare global {
  /** The number of the bundle's modules that have run. */
  var startedModules: number;
}

/** Call it before the bundle runs: it counts each module when that is first required. */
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
