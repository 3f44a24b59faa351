import { fieldsOf } from '@/contract/fieldsOf';
import { config } from '@/platform/config';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { signInCancelled } from '@/platform/googleSignIn/googleSignInTypes';

/** Anything shorter is no signed token. */
const SHORTEST_ID_TOKEN = 50;
/** How the phone's services say that the player closed the dialog. */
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

/** The Google id token, or null when the player cancelled. */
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
 * So that the next sign-in asks which account to use. The phone remembers the account over restarts,
 * so this also holds in a run that did not sign in itself.
 */
export async function signOutNativeGoogle(): Promise<void> {
  try {
    configure();
    await googleSignIn.signOut();
  } catch {
    // The game's own session ends all the same.
  }
}

export const codeOf = (error: unknown): unknown => fieldsOf(error).code;

const usable = (token: string | null) => (token && token.length > SHORTEST_ID_TOKEN ? token : null);
