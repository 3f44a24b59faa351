import { useMemo, useState } from 'react';
import type { PouchAnswer, PouchStack } from '@/contract/pouch';
import { isAccount, useSession } from '@/session/sessionStore';
import { requestGiftSignIn, useGiftLoginRetry } from '@/social/gifts/giftSignInActions';
import { pouchGiftsOn } from '@/social/gifts/giftWording';
import { requestTradeSignIn } from '@/social/trades/tradeSignInActions';

type Stack = Pick<PouchStack, 'cardId' | 'name'> & Partial<PouchStack>;

/** What lies over the pouch. */
export type PouchSheet =
  | { kind: 'gift'; stack: Stack; friendId?: string; trade?: boolean }
  | { kind: 'pending' | 'shelf'; stack: PouchStack };

/** Giving samples away, and looking after those that have been set aside. */
export function usePouchGiving(pouch: PouchAnswer | null, forTrade: boolean) {
  const guest = useSession((session) => !isAccount(session));
  const identity = useSession((session) => session.identity);
  const [opened, setOpened] = useState<{ sheet: PouchSheet; identity: number } | null>(null);
  const giftsOn = pouchGiftsOn(pouch);

  const lines = useMemo(() => {
    if (!giftsOn) return null;
    const open = (sheet: PouchSheet) =>
      setOpened({ sheet, identity: useSession.getState().identity });
    return {
      guest,
      forTrade,
      onGive: (stack: PouchStack) => {
        const { cardId } = stack;
        if (!guest) open({ kind: 'gift', stack, trade: forTrade });
        else if (forTrade) requestTradeSignIn({ cardId });
        else requestGiftSignIn({ cardId });
      },
      onNeeded: (stack: PouchStack) => {
        if (guest) requestGiftSignIn({ cardId: stack.cardId });
        else open({ kind: 'gift', stack, friendId: stack.neededBy?.[0] });
      },
      onPending: (stack: PouchStack) => open({ kind: 'pending', stack }),
      onShelf: (stack: PouchStack) => open({ kind: 'shelf', stack }),
    };
  }, [giftsOn, guest, forTrade]);

  useGiftLoginRetry(({ cardId }) => {
    if (cardId === null) return;
    const known = pouch?.samples?.find((stack) => stack.cardId === cardId);
    const stack = known ?? { cardId, name: '' };
    setOpened({ sheet: { kind: 'gift', stack }, identity: useSession.getState().identity });
  });

  return {
    /** For the line under each stack; null while gifts are off. */
    lines,
    /** A sheet goes with its player. */
    sheet: opened?.identity === identity ? opened.sheet : null,
    close: () => setOpened(null),
  };
}

export type GivingLines = NonNullable<ReturnType<typeof usePouchGiving>['lines']>;
