import { createPhoneStore } from '@/foundation/phoneStore';
import { INVITE_LOCAL_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import type { CodeSource } from '../capturedCode';
import { inviteCodes } from '../codeKinds';
import { normalizeCode } from '../normalizeCode';
import { captureInvite, parseInviteLocal } from './inviteLocal';

/** The invite that came to this phone, whoever signs in. The gifts it brings are in `inviteGiftStore`. */
const useInviteStore = createPhoneStore(() => ({
  local: parseInviteLocal(readStoredText(INVITE_LOCAL_KEY)),
}));

/** Keeps a code until it can be redeemed. Tells whether it is a new one. */
export function captureInviteCode(text: unknown, source: CodeSource): boolean {
  const code = normalizeCode(text, inviteCodes.length);
  const before = useInviteStore.getState().local;
  const local = code ? captureInvite(before, code, source, Date.now()) : before;
  if (local === before) return false;
  writeStoredText(INVITE_LOCAL_KEY, JSON.stringify(local));
  useInviteStore.setState({ local });
  return true;
}
