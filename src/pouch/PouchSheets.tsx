import { useMemo } from 'react';
import type { PouchAnswer, PouchStack } from '@/contract/pouch';
import { isAccount, useSession } from '@/session/sessionStore';
import { pouchGiftsOn } from '@/social/gifts/giftWording';
import { GiftSheet } from '@/social/giving/GiftSheet';
import { GiftPendingSheet, TradeShelfSheet } from '@/social/giving/SetAsideSheet';
import type { GivingTarget } from '@/social/giving/useGiving';
import { requestGiftSignIn, requestTradeSignIn, useGiftLoginRetry } from '@/social/signInActions';
import type { TradeShelfTarget } from '@/social/trades/useShelfRows';
import { usePlayerSheet } from '@/social/useSheetTask';

type Props = { sheet: PouchSheet | null; onClose: () => void };

/** The pouch's sheets: give a sample away, or manage a creature's set-aside samples. */
export function PouchSheets({ sheet, onClose }: Props) {
  switch (sheet?.kind) {
    case 'gift':
      return <GiftSheet {...sheet} onClose={onClose} />;
    case 'pending':
      return <GiftPendingSheet {...sheet} onClose={onClose} />;
    case 'shelf':
      return <TradeShelfSheet {...sheet} onClose={onClose} />;
    default:
      return null;
  }
}

type Creature = Pick<PouchStack, 'cardId' | 'cardKey' | 'name'>;
type Gift = Partial<Omit<GivingTarget, 'onClose'>> & { cardId: string; name: string | null };

export type PouchSheet =
  | (Gift & { kind: 'gift' })
  | { kind: 'pending'; target: Creature & { waiting: number } }
  | { kind: 'shelf'; target: TradeShelfTarget };

const giftOf = ({ cardId, name, shelve }: PouchStack) =>
  ({ kind: 'gift', cardId, name, shelve }) as const;
const asideOf = ({ cardId, cardKey, name, giftWaiting = 0 }: PouchStack) => ({
  cardId,
  cardKey,
  name,
  waiting: giftWaiting,
});

/** Gives samples away, and manages those that are set aside. */
export function usePouchGiving(pouch: PouchAnswer | null, forTrade: boolean) {
  const guest = useSession((session) => !isAccount(session));
  const { sheet, open, close } = usePlayerSheet<PouchSheet>();
  const giftsOn = pouchGiftsOn(pouch);

  const lines = useMemo(() => {
    if (!giftsOn) return null;
    return {
      guest,
      forTrade,
      onGive: (stack: PouchStack) => {
        const { cardId } = stack;
        if (!guest) open({ ...giftOf(stack), trade: forTrade });
        else if (forTrade) requestTradeSignIn({ cardId });
        else requestGiftSignIn({ cardId });
      },
      onNeeded: (stack: PouchStack) => {
        const id = stack.neededBy?.[0];
        if (guest) requestGiftSignIn({ cardId: stack.cardId });
        else open({ ...giftOf(stack), friend: id ? { id, name: null } : null });
      },
      onPending: (stack: PouchStack) => open({ kind: 'pending', target: asideOf(stack) }),
      onShelf: (stack: PouchStack) =>
        open({ kind: 'shelf', target: { ...asideOf(stack), onShelf: stack.onShelf ?? 0 } }),
    };
  }, [giftsOn, guest, forTrade, open]);

  useGiftLoginRetry(({ cardId }) => {
    if (cardId === null) return;
    const known = pouch?.samples?.find((stack) => stack.cardId === cardId);
    open(known ? giftOf(known) : { kind: 'gift', cardId, name: null });
  });

  return {
    /** Data for the line below each stack; null while gifts are disabled. */
    lines,
    sheet,
    close,
  };
}

export type GivingLines = NonNullable<ReturnType<typeof usePouchGiving>['lines']>;
