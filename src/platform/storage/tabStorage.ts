/**
 * What a browser remembers for a phone: each tab is one of its own, so that two members can meet side
 * by side. It stands in memory where there is no page, as in tests, and where nothing may be kept.
 */
export function tabStorage(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> {
  try {
    // Through `window`, since Node has a `sessionStorage` too, and tests would share it.
    return window.sessionStorage;
  } catch {
    return memory();
  }
}

function memory(): ReturnType<typeof tabStorage> {
  const texts = new Map<string, string>();
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, value) => void texts.set(key, value),
    removeItem: (key) => void texts.delete(key),
  };
}
