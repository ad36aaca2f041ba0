/** Memoises a function. Beyond `most` entries, the oldest is dropped. */
export function memoise<Known>(most: number, find: (name: string) => Known): typeof find {
  const known = new Map<string, Known>();
  return (name) => {
    const found = known.get(name) ?? find(name);
    known.set(name, found);
    if (known.size > most) known.delete(known.keys().next().value ?? '');
    return found;
  };
}
