import { type ComponentType, createElement } from 'react';

type Load<Given> = () => ComponentType<Given>;

/**
 * The contents of a host, which knows only their names and what it passes on. They are registered
 * from above, and their code is loaded when one is first shown.
 */
export function lazyContents<Contents extends Record<keyof Contents, object>>() {
  const known: { [Name in keyof Contents]?: Load<Contents[Name]> } = {};

  /** Nothing while no content has been registered under the name. */
  const draw = <Name extends keyof Contents>(name: Name, given: Contents[Name]) =>
    createElement(Content<Contents[Name]>, { load: known[name], given });

  const register = (loaders: typeof known) => {
    Object.assign(known, loaders);
  };
  return { register, draw };
}

/** Loads in its turn: a host describes its content while it is closed, too. */
function Content<Given extends object>({ load, given }: { load?: Load<Given>; given: Given }) {
  const Loaded = load?.();
  return Loaded ? createElement(Loaded, given) : null;
}
