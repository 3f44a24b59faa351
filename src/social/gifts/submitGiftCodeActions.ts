import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import type { MeAnswer } from '@/contract/account';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { hasFirstCard } from './firstCard';
import {
  classifyGiftError,
  type GiftErrorKind,
  isFinalGiftError,
  previewStateError,
} from './giftErrors';
import { giftPreviewQuery } from './giftsQuery';
import { captureGiftCode, settleGiftBox } from './giftsStore';

/** "later": there was no answer, and the code goes on waiting. */
export type GiftCodeSubmitResult =
  /** `showNow`: the player has found something already, and may open the box. */
  | { kind: 'accepted'; code: string; showNow: boolean }
  | { kind: 'refused'; code: string; reason: GiftErrorKind }
  | { kind: 'later'; code: string };

/** Takes a code that the player has typed or pasted. Never fails. */
export async function submitGiftCode(code: string): Promise<GiftCodeSubmitResult> {
  captureGiftCode(code, 'manual');
  if (!useSession.getState().accessToken) return { kind: 'later', code };
  const { lang } = useLocaleStore.getState();
  const reason = await queryClient
    .fetchQuery({ ...giftPreviewQuery(code, lang), staleTime: 0 })
    .then(({ state }) => previewStateError(state), classifyGiftError);
  if (reason === 'offline') return { kind: 'later', code };
  if (reason) {
    if (isFinalGiftError(reason)) settleGiftBox({ code });
    return { kind: 'refused', code, reason };
  }
  const me = queryClient.getQueryData<MeAnswer>([...ME_KEY, lang]);
  return { kind: 'accepted', code, showNow: hasFirstCard(me) };
}
