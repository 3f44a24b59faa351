import { isMissed } from '@/foundation/missedTexts';
import { createPhoneStore } from '@/foundation/phoneStore';
import { onNextPlayer } from '@/foundation/playerStorage';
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

/** The invite that came to this phone, whoever signs in first. The gifts it brings are in `inviteGiftStore`. */
export const useInviteStore = createPhoneStore(() => ({
  local: parseInviteLocal(readStoredText(INVITE_LOCAL_KEY, takeLate) ?? null),
}));

export const inviteLocal = (): InviteLocal => useInviteStore.getState().local;

function keep(local: InviteLocal): boolean {
  if (local === inviteLocal()) return false;
  if (!isMissed(INVITE_LOCAL_KEY)) writeStoredText(INVITE_LOCAL_KEY, JSON.stringify(local));
  useInviteStore.setState({ local });
  return true;
}

/** A code that came while the phone could not say what it keeps joins that. */
function takeLate(text: string | null): void {
  const { pending } = inviteLocal();
  useInviteStore.setState({ local: parseInviteLocal(text) });
  if (pending) keep(captureCode(inviteLocal(), pending.code, pending.source, pending.at));
}

/** Keeps a code until it can be redeemed. Tells whether it is a new one. */
export function captureInviteCode(text: unknown, source: CodeSource): boolean {
  const code = normalizeInviteCode(text);
  return code !== null && keep(captureCode(inviteLocal(), code, source, Date.now()));
}

/** It may have been redeemed for this player from now on, until the server refuses to. */
export const noteInviteAsked = (code: string, asked: boolean) =>
  keep(markAsked(inviteLocal(), code, asked));

onNextPlayer(() => keep(withoutAskedCodes(inviteLocal())));

export const noteInviteAccepted = (code: string, name: string | null) =>
  keep(applyRedeemAccepted(inviteLocal(), code, name));

/** `keepRefusal`: the player has not heard of it yet. */
export const noteInviteRefused = (
  code: string,
  reason: InviteRefusalReason,
  keepRefusal: boolean,
) => keep(applyRedeemRefused(inviteLocal(), code, reason, keepRefusal));

export const noteInviteDropped = (code: string) => keep(applyRedeemDropped(inviteLocal(), code));

/** The phone tells only once how the app was installed. */
export function noteReferrerChecked(): void {
  const local = inviteLocal();
  if (!local.referrerChecked) keep({ ...local, referrerChecked: true });
}

/** The player has heard of it. */
export function dismissInviteRefusal(): void {
  const local = inviteLocal();
  if (local.refusal) keep({ ...local, refusal: null });
}

export const useInviteRefusal = () => useInviteStore(({ local }) => local.refusal);
export const usePendingInviteCode = () =>
  useInviteStore(({ local }) => local.pending?.code ?? null);
