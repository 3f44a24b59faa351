import { isClientError } from '@/api/apiErrors';
import { readDeviceKey } from '@/api/deviceKey';
import { invalidateQuery } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { onServerReturn } from '@/api/serverReturn';
import { socialApi } from '@/api/socialApi';
import { applyRedeemGift } from '@/api/stores/inviteGiftStore';
import type { MeAnswer } from '@/contract/account';
import type { InviteGift } from '@/contract/invites';
import { INVITE_DEVICE_ID_KEY } from '@/foundation/storageKeys';
import { deviceSecureStore, writeStoredText } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';
import { device } from '@/platform/device/device';
import {
  generateGuestKeys,
  guestKeysStore,
  guestRandomBytes,
  parseGuestKeys,
} from '@/session/guestKeys';
import { useSession } from '@/session/sessionStore';
import { invalidateFriends } from '../changesActions';
import {
  type CapturedCode,
  giftCodeFromReferrer,
  inviteCodeFromReferrer,
  normalizeInviteCode,
} from '../codeKinds';
import { captureGiftCode } from '../gifts/giftsStore';
import { classifyRedeemError, type InviteRefusalReason } from './inviteLocal';
import {
  captureInviteCode,
  dismissInviteRefusal,
  inviteLocal,
  noteInviteAccepted,
  noteInviteAsked,
  noteInviteDropped,
  noteInviteRefused,
  noteReferrerChecked,
} from './inviteStore';

/** "later": undecided, so the code stays stored. */
type InviteRedeemResult =
  | { kind: 'none' }
  | { kind: 'later'; code: string }
  | { kind: 'accepted'; code: string; name: string | null; gift: InviteGift | null }
  | { kind: 'refused'; code: string; reason: InviteRefusalReason };

/** Who notifies the player of a rejection: "store" does so later, "caller" at once. */
type Report = 'store' | 'caller';

const log = (line: string) => logWalk('invite', line);

/** The server has invites disabled: do not retry. */
let isOff = false;
// While the server restarts, some proxies respond with 404 instead.
onServerReturn(() => {
  isOff = false;
});
let underWay: Promise<InviteRedeemResult> | null = null;

/** Redeems the stored code. One request at a time; never fails. */
function flushPendingInvite({
  report = 'store',
}: {
  report?: Report;
} = {}): Promise<InviteRedeemResult> {
  underWay ??= redeemPending(report).finally(() => {
    underWay = null;
  });
  return underWay;
}

async function redeemPending(report: Report): Promise<InviteRedeemResult> {
  const { pending } = inviteLocal();
  if (!pending) return { kind: 'none' };
  const { code, source } = pending;
  const { accessToken, linking, identity } = useSession.getState();
  if (!accessToken || linking || isOff) return { kind: 'later', code };
  noteInviteAsked(code, true);
  try {
    const deviceId = await resolveInviteDeviceId();
    if (useSession.getState().identity !== identity) return { kind: 'later', code };
    const { invitedBy, gift = null } = await socialApi.redeemInvite({ code, deviceId });
    const name = invitedBy?.name ?? null;
    noteInviteAccepted(code, name);
    applyRedeemGift(gift);
    log(`code accepted (${source})${gift ? ', gift now' : ''}`);
    noteInvitedBy(name);
    void invalidateQuery(queryClient, ME_KEY);
    invalidateFriends();
    return { kind: 'accepted', code, name, gift };
  } catch (error) {
    return followFailure(error, pending, report, useSession.getState().identity !== identity);
  }
}

/** Shows the name at once, before the player is refetched. */
const noteInvitedBy = (name: string | null) =>
  queryClient.setQueriesData<MeAnswer>({ queryKey: ME_KEY }, (me) =>
    me?.invite
      ? { ...me, invite: { ...me.invite, invitedBy: { name }, redeem: { open: false } } }
      : me,
  );

function followFailure(
  error: unknown,
  { code, source }: CapturedCode,
  report: Report,
  playerChanged: boolean,
): InviteRedeemResult {
  const failure = classifyRedeemError(error);
  if (isClientError(error)) noteInviteAsked(code, false);
  switch (failure.kind) {
    case 'refused':
      noteInviteRefused(code, failure.reason, report === 'store');
      log(`code refused (${source}): ${failure.reason}`);
      return { kind: 'refused', code, reason: failure.reason };
    case 'dropped':
      noteInviteDropped(code);
      log(`code dropped (${source}): device id rejected`);
      break;
    case 'disabled':
      isOff = true;
      log('redeem 404 — механика выключена, код ждёт');
      break;
    default:
      log(`redeem later (${source}): ${playerChanged ? 'session changed' : 'network/server'}`);
  }
  return { kind: 'later', code };
}

/** Repeats for all stored codes: another one may arrive while a request is pending. */
export async function redeemWaitingCodes(): Promise<void> {
  const { kind } = await flushPendingInvite();
  if (kind === 'accepted' || kind === 'refused') await redeemWaitingCodes();
}

/** Redeems a typed or pasted code. Never fails. */
export async function submitInviteCode(text: string): Promise<InviteRedeemResult> {
  const code = normalizeInviteCode(text);
  if (!code) return { kind: 'refused', code: text, reason: 'notFound' };
  while (underWay) await underWay;
  captureInviteCode(code, 'manual');
  const result = await flushPendingInvite({ report: 'caller' });
  if (result.kind === 'none') return { kind: 'later', code };
  // The caller shows the rejection now, so do not show it again later.
  if (result.kind === 'refused' && inviteLocal().refusal?.code === code) dismissInviteRefusal();
  return result;
}

/**
 * Stores the codes in the install referrer. Retried until the Play Store has responded once. Never
 * fails.
 */
export async function captureInstallReferrer(): Promise<void> {
  if (inviteLocal().referrerChecked) return;
  let referrer: string;
  try {
    referrer = await device.installReferrer();
  } catch (error) {
    logWalk('invite', `install referrer unavailable: ${String(error).slice(0, 80)}`);
    return;
  }
  const invite = inviteCodeFromReferrer(referrer);
  if (invite) {
    captureInviteCode(invite, 'referrer');
    logWalk('invite', 'code from install referrer');
  }
  const gift = giftCodeFromReferrer(referrer);
  if (gift) {
    captureGiftCode(gift, 'referrer');
    logWalk('gifts', 'code from install referrer');
  }
  noteReferrerChecked();
}

const rememberInviteDeviceId = (deviceId: string) =>
  writeStoredText(INVITE_DEVICE_ID_KEY, deviceId);

/**
 * An id for this device, because the server gives only one gift to each. Undefined if the device
 * has its own identifier, which all requests already contain. Rejects while the stored id cannot be
 * read.
 */
async function resolveInviteDeviceId(): Promise<string | undefined> {
  if (readDeviceKey()) return undefined;
  const known =
    parseGuestKeys(await guestKeysStore.read())?.deviceId ??
    (await deviceSecureStore.getAsync(INVITE_DEVICE_ID_KEY));
  if (known) return known;
  const { deviceId } = generateGuestKeys(guestRandomBytes);
  rememberInviteDeviceId(deviceId);
  return deviceId;
}
