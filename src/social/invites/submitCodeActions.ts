import { queryClient } from '@/api/queryClient';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { openGiftBox } from '../boxes/openBoxActions';
import { classifyEnteredCode } from '../codeKinds';
import {
  classifyGiftError,
  type GiftErrorKind,
  isFinalGiftError,
  previewStateError,
} from '../gifts/giftErrors';
import { canOpenNow, giftPreviewQuery } from '../gifts/giftsQuery';
import { captureGiftCode, isGiftBoxShown, settleGiftCode } from '../gifts/giftsStore';
import { type CodeError, giftFieldError } from './enteredCode';
import { openInviteGiftBox } from './openInviteActions';
import { submitInviteCode } from './redeemInviteActions';

/** `goOn` opens the code's result. Call it after the sheet has closed. */
type EnteredCodeResult = { error: CodeError } | { error: null; goOn: () => void };

const nothingMore = () => {};

/** Submits a friend's code, for a gift or an invite. Never fails. */
export async function submitEnteredCode(text: string): Promise<EnteredCodeResult> {
  const entered = classifyEnteredCode(text);
  if (entered?.kind === 'gift') {
    const answer = submitGiftCode(entered.code);
    const wasShown = isGiftBoxShown(entered.code);
    const result = await answer;
    if (result.kind === 'refused') return { error: giftFieldError(result.reason) };
    if (result.kind === 'later') return { error: 'network' };
    const { code, showNow } = result;
    const open = () => {
      // The map may have opened the box while the sheet slid out.
      if (wasShown || !isGiftBoxShown(code)) openGiftBox(code);
    };
    return { error: null, goOn: showNow ? open : nothingMore };
  }
  const result = await submitInviteCode(text);
  if (result.kind === 'refused') return { error: result.reason };
  if (result.kind !== 'accepted') return { error: 'network' };
  return { error: null, goOn: result.gift ? openInviteGiftBox : nothingMore };
}

/** "later": the code is stored until there is a session or a connection. */
type GiftCodeSubmitResult = { code: string } & (
  | {
      kind: 'accepted';
      /** The player has made a first find, so the box can open. */
      showNow: boolean;
    }
  | { kind: 'refused'; reason: Exclude<GiftErrorKind, 'offline'> }
  | { kind: 'later' }
);

async function previewError(code: string): Promise<GiftErrorKind | null> {
  const query = giftPreviewQuery(code, useLocaleStore.getState().lang);
  try {
    const { state } = await queryClient.fetchQuery({ ...query, staleTime: 0 });
    return previewStateError(state);
  } catch (error) {
    return classifyGiftError(error);
  }
}

/** Submits a typed gift code. Never fails. */
async function submitGiftCode(code: string): Promise<GiftCodeSubmitResult> {
  captureGiftCode(code, 'manual');
  if (!useSession.getState().accessToken) return { kind: 'later', code };
  const reason = await previewError(code);
  if (reason === null) return { kind: 'accepted', code, showNow: canOpenNow() };
  if (reason === 'offline') return { kind: 'later', code };
  if (isFinalGiftError(reason)) settleGiftCode(code);
  return { kind: 'refused', code, reason };
}
