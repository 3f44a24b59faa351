import { fieldsOf } from '@/contract/fieldsOf';
import {
  type CapturedCode,
  type CodeSource,
  parseCapturedCode,
  parseFields,
  textOrNull,
} from '../capturedCode';

const refusalReasons = ['notFound', 'own', 'tooLate', 'deviceUsed', 'already'] as const;
type InviteRefusalReason = (typeof refusalReasons)[number];

/** What the phone remembers of invites. It outlives sign-outs: the code belongs to the phone's owner. */
export type InviteLocal = {
  /** Waits to be redeemed. */
  pending: CapturedCode | null;
  redeemedCode: string | null;
  invitedBy: { name: string | null } | null;
  /** Still to be told to the player. */
  refusal: { code: string; reason: InviteRefusalReason } | null;
  referrerChecked: boolean;
};

function parseRefusal(value: unknown): InviteLocal['refusal'] {
  const fields = fieldsOf(value);
  const code = textOrNull(fields.code);
  const reason = refusalReasons.find((one) => one === fields.reason);
  return code && reason ? { code, reason } : null;
}

/** Whatever cannot be read of the stored record counts as empty. */
export function parseInviteLocal(text: string | null): InviteLocal {
  const { pending, redeemedCode, invitedBy, refusal, referrerChecked } = parseFields(text);
  const isInvited = typeof invitedBy === 'object' && invitedBy !== null;
  return {
    pending: parseCapturedCode(pending),
    redeemedCode: textOrNull(redeemedCode),
    invitedBy: isInvited ? { name: textOrNull(fieldsOf(invitedBy).name) } : null,
    refusal: parseRefusal(refusal),
    referrerChecked: referrerChecked === true,
  };
}

/** The very same record when nothing changes: a link never brings a redeemed code back, typing does. */
export function captureInvite(
  local: InviteLocal,
  code: string,
  source: CodeSource,
  at: number,
): InviteLocal {
  const { pending, redeemedCode } = local;
  const isUsed = source !== 'manual' && code === redeemedCode;
  const isKnown = pending?.code === code && pending.source === source;
  return isUsed || isKnown ? local : { ...local, pending: { code, source, at }, refusal: null };
}
