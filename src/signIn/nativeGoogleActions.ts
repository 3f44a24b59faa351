import { asObject } from '@/contract/asObject';
import { config } from '@/platform/config';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { signInCancelled } from '@/platform/googleSignIn/googleSignInTypes';

/** A signed token is always longer. */
const SHORTEST_ID_TOKEN = 50;
/** Error codes of Google Play services for a dialog that the player has closed. */
const cancelCodes: unknown[] = [signInCancelled, '-5', 12501];

let configured = false;

export const isGoogleSignInConfiguredForPlatform = (): boolean =>
  googleSignIn.isSetUp({ web: config.googleWebClientId, android: config.googleAndroidClientId });

function configure(): void {
  if (configured) return;
  if (!isGoogleSignInConfiguredForPlatform()) {
    throw new Error('Google sign-in is not configured: the web client identifier is not set');
  }
  googleSignIn.configure({ webClientId: config.googleWebClientId });
  configured = true;
}

/** The Google id token, or null if the player has cancelled. */
export async function signInWithGoogleNative(): Promise<string | null> {
  configure();
  await googleSignIn.checkPlayServices();
  try {
    const { idToken } = await googleSignIn.signIn();
    const token = usable(idToken) ?? usable((await googleSignIn.currentTokens()).idToken);
    if (!token) throw new Error('Native Google Sign-In: не удалось получить id_token.');
    return token;
  } catch (error) {
    if (cancelCodes.includes(codeOf(error))) return null;
    throw error;
  }
}

/**
 * Makes the next sign-in ask which account to use. Needed even if this session of the app did not
 * sign in: Android remembers the account across restarts.
 */
export async function signOutNativeGoogle(): Promise<void> {
  try {
    configure();
    await googleSignIn.signOut();
  } catch {
    // Ignore: the game's own session ends anyway.
  }
}

export const codeOf = (error: unknown): unknown => asObject(error).code;

const usable = (token: string | null) => (token && token.length > SHORTEST_ID_TOKEN ? token : null);
