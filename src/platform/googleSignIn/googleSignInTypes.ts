/** The phone's Google accounts. A cancelled sign-in rejects with the code "SIGN_IN_CANCELLED". */
export type GoogleSignIn = {
  /** Whether a build with these client identifiers can sign in here. */
  isSetUp(clientIds: { web: string; android: string }): boolean;
  /** Before anything else, once. Throws when the native module is missing. */
  configure(options: { webClientId: string }): void;
  /** Offers the system's update dialog when the play services are outdated. */
  checkPlayServices(): Promise<void>;
  signIn(): Promise<{ idToken: string | null }>;
  /** The tokens of the account that is signed in. */
  currentTokens(): Promise<{ idToken: string | null }>;
  signOut(): Promise<void>;
};

export const signInCancelled = 'SIGN_IN_CANCELLED';
