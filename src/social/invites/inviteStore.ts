import { createPhoneStore } from '@/foundation/phoneStore';
import { INVITE_LOCAL_KEY } from '@/foundation/storageKeys';
import { type CodeSource, normalizeInviteCode } from '../codeKinds';
import { persistCodes } from '../codeRecordStore';
import {
  applyRedeemAccepted,
  applyRedeemDropped,
  applyRedeemRefused,
  captureCode,
  type InviteLocal,
  type InviteRefusalReason,
  parseInviteLocal,
} from './inviteLocal';

/**
 * The invite stored on this device, for whoever signs in first. Its gifts are in `inviteGiftStore`.
 */
export const useInviteStore = createPhoneStore(() => ({
  local: parseInviteLocal(null),
}));

export const inviteLocal = (): InviteLocal => useInviteStore.getState().local;

const { keep, add, markAsked } = persistCodes<InviteLocal>(useInviteStore, INVITE_LOCAL_KEY, {
  parse: parseInviteLocal,
  capture: captureCode,
});
export const noteInviteAsked = markAsked;

/** Stores a code until it can be redeemed. Returns true if the code is new. */
export const captureInviteCode = (text: unknown, source: CodeSource): boolean =>
  add(normalizeInviteCode(text), source);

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
