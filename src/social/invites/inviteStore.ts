import { createPhoneStore } from '@/foundation/phoneStore';
import { onNextPlayer } from '@/foundation/playerStorage';
import { isReadPending } from '@/foundation/secureReadRetry';
import { INVITE_LOCAL_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import type { CodeSource } from '../capturedCode';
import { normalizeInviteCode } from '../codeKinds';
import {
  applyRedeemAccepted,
  applyRedeemDropped,
  applyRedeemRefused,
  captureCode,
  type InviteLocal,
  type InviteRefusalReason,
  markAsked,
  parseInviteLocal,
  withoutAskedCodes,
} from './inviteLocal';

/**
 * The invite stored on this device, for whoever signs in first. Its gifts are in `inviteGiftStore`.
 */
export const useInviteStore = createPhoneStore(() => ({
  local: parseInviteLocal(readStoredText(INVITE_LOCAL_KEY, takeLate) ?? null),
}));

export const inviteLocal = (): InviteLocal => useInviteStore.getState().local;

function keep(local: InviteLocal): boolean {
  if (local === inviteLocal()) return false;
  if (!isReadPending(INVITE_LOCAL_KEY)) writeStoredText(INVITE_LOCAL_KEY, JSON.stringify(local));
  useInviteStore.setState({ local });
  return true;
}

/** Adds a code that arrived before storage was readable to the stored ones. */
function takeLate(text: string | null): void {
  const { pending } = inviteLocal();
  useInviteStore.setState({ local: parseInviteLocal(text) });
  if (pending) keep(captureCode(inviteLocal(), pending.code, pending.source, pending.at));
}

/** Stores a code until it can be redeemed. Returns true if the code is new. */
export function captureInviteCode(text: unknown, source: CodeSource): boolean {
  const code = normalizeInviteCode(text);
  return code !== null && keep(captureCode(inviteLocal(), code, source, Date.now()));
}

/** From now on the code may have been redeemed for this player, unless the server rejects it. */
export const noteInviteAsked = (code: string, asked: boolean) =>
  keep(markAsked(inviteLocal(), code, asked));

onNextPlayer(() => keep(withoutAskedCodes(inviteLocal())));

export const noteInviteAccepted = (code: string, name: string | null) =>
  keep(applyRedeemAccepted(inviteLocal(), code, name));

/** `keepRefusal`: the player still has to be notified. */
export const noteInviteRefused = (
  code: string,
  reason: InviteRefusalReason,
  keepRefusal: boolean,
) => keep(applyRedeemRefused(inviteLocal(), code, reason, keepRefusal));

export const noteInviteDropped = (code: string) => keep(applyRedeemDropped(inviteLocal(), code));

/** The install referrer has to be read only once. */
export function noteReferrerChecked(): void {
  const local = inviteLocal();
  if (!local.referrerChecked) keep({ ...local, referrerChecked: true });
}

/** Call after the player was notified. */
export function dismissInviteRefusal(): void {
  const local = inviteLocal();
  if (local.refusal) keep({ ...local, refusal: null });
}

export const useInviteRefusal = () => useInviteStore(({ local }) => local.refusal);
export const usePendingInviteCode = () =>
  useInviteStore(({ local }) => local.pending?.code ?? null);
