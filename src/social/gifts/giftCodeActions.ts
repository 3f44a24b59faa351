import { queryClient } from '@/api/queryClient';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import {
  classifyGiftError,
  type GiftErrorKind,
  isFinalGiftError,
  previewStateError,
} from './giftErrors';
import { canOpenNow, giftPreviewQuery } from './giftsQuery';
import { captureGiftCode, settleGiftCode } from './giftsStore';

/** "later": the code is stored until there is a session or a connection. */
type GiftCodeSubmitResult = { code: string } & (
  | {
      kind: 'accepted' /** The player has made a first find, so the box can open. */;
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
export async function submitGiftCode(code: string): Promise<GiftCodeSubmitResult> {
  captureGiftCode(code, 'manual');
  if (!useSession.getState().accessToken) return { kind: 'later', code };
  const reason = await previewError(code);
  if (reason === null) return { kind: 'accepted', code, showNow: canOpenNow() };
  if (reason === 'offline') return { kind: 'later', code };
  if (isFinalGiftError(reason)) settleGiftCode(code);
  return { kind: 'refused', code, reason };
}
