export type AppleIdentity = {
  user: string;
  identityToken: string;
  nickname: string;
  /** Whether Apple still confirms this user's authorization. */
  authorized: boolean;
};

/** Available on iOS only. Rejects when the user cancels. */
export const appleSignIn: (() => Promise<AppleIdentity>) | undefined = undefined;
