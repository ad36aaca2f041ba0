/**
 * Each browser tab has its own storage and counts as a phone of its own, so two members can be
 * signed in side by side. Falls back to memory where there is no page, as in tests, or where
 * storage is blocked.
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
