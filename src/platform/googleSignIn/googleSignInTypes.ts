/**
 * Signs in with the device's Google accounts. A cancelled sign-in rejects with the code
 * "SIGN_IN_CANCELLED".
 */
export type GoogleSignIn = {
  /** True if sign-in works in a build with these client ids. */
  isSetUp(clientIds: { web: string; android: string }): boolean;
  /** Call this once, before any other function. Throws if the native module is missing. */
  configure(options: { webClientId: string }): void;
  /** Shows the system's update dialog if Google Play services are outdated. */
  checkPlayServices(): Promise<void>;
  signIn(): Promise<{ idToken: string | null }>;
  /** The tokens of the signed-in account. */
  currentTokens(): Promise<{ idToken: string | null }>;
  signOut(): Promise<void>;
};

export const signInCancelled = 'SIGN_IN_CANCELLED';
