let id: string | undefined;

/** A browser has no id: each page is a device of its own. */
export async function deviceId(): Promise<string> {
  id ??= `browser-${crypto.randomUUID()}`;
  return id;
}
