import { asObject } from '@/contract/asObject';
import { flag, type Infer, nonEmptyText, object, oneOf } from '@/contract/schema';
import { type CodeSource, capturedCode, parseRecord } from '../codeKinds';

const refusalReason = oneOf('notFound', 'own', 'tooLate', 'deviceUsed', 'already');
export type InviteRefusalReason = Infer<typeof refusalReason>;

/**
 * Invite data stored on the device. Persists after sign-out: the code belongs to the device's
 * owner.
 */
const inviteLocal = object({
  /** The code to redeem next. */
  pending: capturedCode.orNull,
  /** An earlier code. It becomes pending again if the newer one turns out to be invalid. */
  behind: capturedCode.orNull,
  redeemedCode: nonEmptyText.orNull,
  invitedBy: object({ name: nonEmptyText.orNull }).orNull,
  /** A rejection that the player has not been notified of. */
  refusal: object({ code: nonEmptyText.required, reason: refusalReason.required }).orNull,
  referrerChecked: flag,
});
export type InviteLocal = Infer<typeof inviteLocal>;

export const parseInviteLocal = (text: string | null): InviteLocal =>
  parseRecord(text, inviteLocal);

/**
 * Returns the same object if nothing changes. A redeemed code is accepted again only if typed, not
 * from a link.
 */
export function captureCode(
  local: InviteLocal,
  code: string,
  source: CodeSource,
  at: number,
): InviteLocal {
  const { pending, behind, redeemedCode } = local;
  const isUsed = source !== 'manual' && code === redeemedCode;
  const isKnown = pending?.code === code && pending.source === source;
  if (isUsed || isKnown) return local;
  const waited = pending && pending.code !== code ? pending : behind;
  return { ...local, pending: { code, source, at }, behind: waited, refusal: null };
}

/** Keeps a code that was captured meanwhile. */
const withoutPending = (local: InviteLocal, code: string): InviteLocal =>
  local.pending?.code === code ? { ...local, pending: null } : { ...local };

export const applyRedeemAccepted = (
  local: InviteLocal,
  code: string,
  name: string | null,
): InviteLocal => ({
  ...withoutPending(local, code),
  behind: null,
  redeemedCode: code,
  invitedBy: { name },
  refusal: null,
});

/** `keepRefusal`: the player still has to be notified. */
export function applyRedeemRefused(
  local: InviteLocal,
  code: string,
  reason: InviteRefusalReason,
  keepRefusal: boolean,
): InviteLocal {
  const isNone = reason === 'notFound' || reason === 'own';
  const settled =
    isNone && local.pending?.code === code
      ? { ...local, pending: local.behind, behind: null }
      : withoutPending(local, code);
  return keepRefusal ? { ...settled, refusal: { code, reason } } : settled;
}

/** The server does not accept this device's identity. */
export const applyRedeemDropped = withoutPending;

const refusals: Record<string, InviteRefusalReason> = {
  INVITE_CODE_NOT_FOUND: 'notFound',
  BAD_BODY: 'notFound',
  INVITE_OWN_CODE: 'own',
  INVITE_WINDOW_CLOSED: 'tooLate',
  INVITE_DEVICE_ALREADY_GIFTED: 'deviceUsed',
  INVITE_ALREADY_REDEEMED: 'already',
};

type InviteRedeemFailure =
  { kind: 'refused'; reason: InviteRefusalReason } | { kind: 'retry' | 'dropped' | 'disabled' };

export function classifyRedeemError(error: unknown): InviteRedeemFailure {
  const { status, code } = asObject(error);
  if (typeof status !== 'number') return { kind: 'retry' };
  if (code === 'INVITE_DEVICE_REQUIRED') return { kind: 'dropped' };
  const reason = refusals[String(code)];
  if (reason) return { kind: 'refused', reason };
  return { kind: status === 404 ? 'disabled' : 'retry' };
}
