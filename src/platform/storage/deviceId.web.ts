let id: string | undefined;

/** Browsers have no device id: each page counts as a device. */
export async function deviceId(): Promise<string> {
  id ??= `browser-${crypto.randomUUID()}`;
  return id;
}
