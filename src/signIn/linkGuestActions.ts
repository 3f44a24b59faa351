import { accountApi } from '@/api/accountApi';
import { ApiError, isClientError, NetworkError } from '@/api/apiErrors';
import { get } from '@/api/client';
import type { AuthAnswer } from '@/contract/account';
import { logWalk } from '@/foundation/walkLog';
import { claimOf, subjectOf } from '@/session/accessToken';
import { guestKeysStore, parseGuestKeys } from '@/session/guestKeys';
import { mayBeLinkedTo, setPendingGoogleLink } from './pendingGoogleLinkFile';

/**
 * "void": the server rejects the guest's token. "taken": the guest already belongs to an account.
 * "unheard": the guest may belong to this account, by a link whose response was lost.
 */
type LinkOutcome = AuthAnswer | 'void' | 'taken' | 'unheard';

const outcomes: Record<string, 'void' | 'taken'> = {
  ALREADY_LINKED: 'taken',
  USER_NOT_FOUND: 'void',
  INVALID_ACCESS_TOKEN: 'void',
};

/**
 * Links a guest to a Google account. Sent again if no response arrives: the server never makes the
 * same link twice. While the link may exist without a response, `pendingGoogleLink` returns the
 * account.
 */
export async function linkGuest(idToken: string, guestToken?: string): Promise<LinkOutcome> {
  let isUnheard = mayBeLinkedTo(idToken);
  await setPendingGoogleLink(subjectOf(idToken));
  const send = () => accountApi.linkGuestGoogle(idToken, guestToken);
  try {
    return await send().catch((error: unknown) => {
      if (!(error instanceof NetworkError)) throw error;
      isUnheard = true;
      return send();
    });
  } catch (error) {
    if (!isClientError(error)) throw error;
    const outcome = outcomes[error.code ?? ''];
    if (!outcome) throw error;
    logWalk('auth', `link: ${error.code}`);
    return outcome === 'taken' && isUnheard ? 'unheard' : outcome;
  }
}

/**
 * True if the session's guest is already linked to this Google account. This can happen without an
 * error in the app: Android's HTTP client repeats a request when its connection breaks.
 */
export async function isLinkedTo(idToken: string): Promise<boolean> {
  const { user } = await get('/v1/me');
  return user.email !== null && user.email === claimOf(idToken, 'email');
}

/**
 * "gone": the device's keys no longer belong to a guest. "leftBehind": the server accepts no guests
 * at all.
 */
type StoredGuest = { token: string } | 'gone' | 'leftBehind';

/**
 * Pauses between retries while the server rejects all guests. After the last one, the sign-in
 * continues without the guest's album.
 */
const refusalPausesMs = [500, 1000, 2000];

/**
 * Signs this device's guest in again, without changing the session. Rejects while it is unclear
 * whether there is one.
 */
export async function openStoredGuest(): Promise<StoredGuest> {
  const keys = parseGuestKeys(await guestKeysStore.read());
  if (!keys) return 'gone';
  for (let attempt = 0; ; attempt += 1) {
    try {
      const answer = await accountApi.signInGuest(keys);
      return answer.created ? 'gone' : { token: answer.accessToken };
    } catch (error) {
      if (!(error instanceof ApiError)) throw error;
      if (error.code === 'GUEST_SECRET_MISMATCH') return 'gone';
      if (error.status !== 404) throw error;
      const pause = refusalPausesMs[attempt];
      if (pause === undefined) return 'leftBehind';
      await new Promise((resume) => setTimeout(resume, pause));
    }
  }
}
