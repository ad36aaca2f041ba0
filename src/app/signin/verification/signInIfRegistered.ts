import { errorStatus, isAccountBlock } from '@/api/errors';

/**
 * Handles a refused sign-up: an earlier one may have created the account although its response was
 * lost, and then `signIn` succeeds. Resolves with "newCode" if the code has expired, and with
 * "refused" if there is no such account.
 */
export async function signInIfRegistered(
  refusal: unknown,
  signIn: () => Promise<unknown>,
): Promise<'done' | 'newCode' | 'refused'> {
  const status = errorStatus(refusal) ?? 0;
  if (status < 400 || status >= 500 || isAccountBlock(refusal)) return 'refused';
  try {
    await signIn();
    return 'done';
  } catch (error) {
    return errorStatus(error) === 400 ? 'newCode' : 'refused';
  }
}
