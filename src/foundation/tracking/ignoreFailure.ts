/** A service that fails must not disturb the action that it is told of. */
export function ignoreFailure(call: () => void | Promise<void>): void {
  try {
    call()?.catch(ignore);
  } catch {
    // The same as a rejected promise: nobody needs to know.
  }
}

const ignore = () => undefined;
