/** Calls a measuring service. Its failure must not disturb the action that is reported. */
export function ignoreFailure(call: () => void | Promise<void>): void {
  try {
    call()?.catch(ignore);
  } catch {
    // Ignored like a rejected promise.
  }
}

const ignore = () => undefined;
