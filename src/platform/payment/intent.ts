/** Only Android has intents. */
export async function openIntent(_address: string): Promise<void> {
  throw new Error('This system has no intents');
}
