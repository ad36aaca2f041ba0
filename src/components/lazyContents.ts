import { type ComponentType, createElement } from 'react';

/**
 * The contents of a host, which knows only their names and what it passes on. They are registered
 * from above, and their code is loaded when one is first shown.
 */
export function lazyContents<Contents extends Record<keyof Contents, object>>() {
  type Loaders = { [Name in keyof Contents]?: () => ComponentType<Contents[Name]> };
  const known: Loaders = {};

  /** Nothing while no content has been registered under the name. */
  const draw = <Name extends keyof Contents>(name: Name, given: Contents[Name]) => {
    const Loaded = known[name]?.() as ComponentType<Contents[Name]> | undefined;
    return Loaded ? createElement(Loaded, given) : null;
  };

  const register = (loaders: Loaders) => {
    Object.assign(known, loaders);
  };
  return { register, draw };
}
