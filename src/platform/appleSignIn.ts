export type AppleIdentity = {
  user: string;
  identityToken: string;
  nickname: string;
  /** Whether Apple still vouches for this user. */
  authorized: boolean;
};

/** Signing in with Apple is offered on iOS alone. Rejects when the user turns away. */
export const appleSignIn: (() => Promise<AppleIdentity>) | undefined = undefined;
