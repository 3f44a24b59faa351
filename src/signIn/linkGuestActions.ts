import { accountApi } from '@/api/accountApi';
import { ApiError, isRefused, NetworkError } from '@/api/apiErrors';
import { get } from '@/api/verbs';
import type { AuthAnswer } from '@/contract/account';
import { logWalk } from '@/foundation/walkLog';
import { claimOf, subjectOf } from '@/session/accessToken';
import { guestKeysStore, parseGuestKeys } from '@/session/guestKeys';
import { mayBeLinkedTo, noteOpenLink } from './openLinkFile';

/**
 * "void": the server does not take the guest's token. "taken": the guest belongs to an account already;
 * "unheard": to this one, perhaps, by a link whose answer was lost.
 */
type LinkOutcome = AuthAnswer | 'void' | 'taken' | 'unheard';

const outcomes: Record<string, 'void' | 'taken'> = {
  ALREADY_LINKED: 'taken',
  USER_NOT_FOUND: 'void',
  INVALID_ACCESS_TOKEN: 'void',
};

/**
 * Links a guest to a Google account. Sent a second time when no answer comes, since a link is never made
 * twice. As long as it may have been made unheard, `openLink` names the account.
 */
export async function linkGuest(idToken: string, guestToken?: string): Promise<LinkOutcome> {
  let isUnheard = mayBeLinkedTo(idToken);
  await noteOpenLink(subjectOf(idToken));
  const send = () => accountApi.linkGuestGoogle(idToken, guestToken);
  try {
    return await send().catch((error: unknown) => {
      if (!(error instanceof NetworkError)) throw error;
      isUnheard = true;
      return send();
    });
  } catch (error) {
    if (!isRefused(error)) throw error;
    const outcome = outcomes[error.code ?? ''];
    if (!outcome) throw error;
    logWalk('auth', `link: ${error.code}`);
    return outcome === 'taken' && isUnheard ? 'unheard' : outcome;
  }
}

/**
 * Whether the guest of the session, who is taken, belongs to this very Google account. A lost answer can go
 * unseen: the phone's HTTP client sends a request anew by itself when its connection breaks.
 */
export async function isLinkedTo(idToken: string): Promise<boolean> {
  const { user } = await get('/v1/me');
  return user.email !== null && user.email === claimOf(idToken, 'email');
}

/** "gone": the phone's keys open no guest any more. "leftBehind": the server takes no guests at all. */
type StoredGuest = { token: string } | 'gone' | 'leftBehind';

/** How long a server must refuse all guests before it is believed: their albums stay behind. */
const refusalPausesMs = [500, 1000, 2000];

/** Signs the phone's guest in anew, beside the session. Rejects while it is unclear whether there is one. */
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
