/** Browsers keep the data of other sites to themselves. */
export async function clearWebData(): Promise<void> {}
