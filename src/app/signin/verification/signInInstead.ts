import { errorStatus, isAccountBlock } from '@/api/errors';

/**
 * A refused sign-up may have made the member before, with only the answer lost: then what proves who
 * it is signs in. Tells when that takes a new code; otherwise the refusal stands.
 */
export async function signInInstead(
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
