import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ShelveState } from '@/contract/gifts';
import { hapticPartSnap } from '@/foundation/haptics';
import { openFriendsScreen } from '../friends/friendSheetStore';
import { classifyGiftCreateError } from '../gifts/giftErrors';
import { useGiftStack, useOwnGameName } from '../gifts/giftsQuery';
import { useCreateGift } from '../gifts/sentGiftsQuery';
import { useShareGift } from '../gifts/useShareGift';
import { useChosenSpare } from '../spares/useChosenSpare';
import { classifyTradeError, type TradeFailure } from '../trades/tradeFailure';
import { useShelveSample } from '../trades/tradeShelfQuery';
import { requestTradeSignIn } from '../trades/tradeSignInActions';
import { useCloseThen } from '../useCloseThen';
import { type GiftFriend, givingView } from './givingView';

export type GivingTarget = {
  cardId: string;
  friend: GiftFriend | null;
  trade: boolean;
  shelve: ShelveState | null;
  onClose: () => void;
};

/** The button whose request is pending. */
export type Sending = 'main' | 'link' | 'shelf' | `friend:${string}`;

/**
 * State and actions of the gift sheet. Only one request runs at a time, and the sheet stays open
 * until it ends.
 */
export function useGiving({ cardId, trade, shelve, onClose, ...target }: GivingTarget) {
  const { t } = useTranslation();
  const { data: latestStack = null, isError, refetch } = useGiftStack(cardId);
  const create = useCreateGift(cardId);
  const toShelf = useShelveSample(cardId);
  const share = useShareGift();
  const ownName = useOwnGameName();
  const [friend, setFriend] = useState(target.friend);
  const [sending, setSending] = useState<Sending | null>(null);
  const [shelfFailure, setShelfFailure] = useState<TradeFailure | null>(null);
  const { done, finish, onDismiss } = useCloseThen(onClose);
  /** Set on press: a second press may arrive before the buttons re-render as disabled. */
  const busy = useRef(false);

  // A spare that was just given stays visible until the sheet has closed, although the list is
  // refetched.
  const shownStack = useRef(latestStack);
  if (sending === null && !done) shownStack.current = latestStack;
  const stack = shownStack.current;
  const chosen = useChosenSpare(stack?.samples ?? [], stack?.defaultSampleId ?? null);
  const { spare } = chosen;

  const view = givingView(t, {
    stack,
    spare,
    friend,
    trade,
    shelve,
    giftFailure: create.error && classifyGiftCreateError(create.error),
    shelfFailure,
    ownName,
  });

  const send = async (key: Sending, request: (sampleId: string) => Promise<unknown>) => {
    if (!spare || chosen.rests || busy.current || done) return;
    busy.current = true;
    setSending(key);
    setShelfFailure(null);
    try {
      await request(spare.sampleId);
      finish();
    } catch {
      busy.current = false;
      setSending(null);
    }
  };

  const giveByLink = (key: Sending) =>
    send(key, async (sampleId) => {
      const { gift } = await create.mutateAsync(sampleId).catch(leaveWhenOff);
      await share(gift);
    });

  const giveTo = (friendId: string, key: Sending) =>
    send(key, async (sampleId) => {
      try {
        await create.mutateAsync({ sampleId, friendId }).catch(leaveWhenOff);
        hapticPartSnap();
      } catch (error) {
        const isGone = classifyGiftCreateError(error) === 'notFriend';
        if (isGone && friendId === friend?.id) setFriend(null);
        throw error;
      }
    });

  const leaveWhenOff = (error: unknown): never => {
    if (classifyGiftCreateError(error) === 'soon') finish();
    throw error;
  };

  const shelveSpare = () => {
    if (busy.current) return;
    if (view.shelveState === 'guest') {
      finish(() => requestTradeSignIn({ cardId, sampleId: spare?.sampleId }));
      return;
    }
    create.reset();
    void send('shelf', async (sampleId) => {
      try {
        await toShelf.mutateAsync({ sampleId });
        hapticPartSnap();
      } catch (error) {
        setShelfFailure(classifyTradeError(error));
        throw error;
      }
    });
  };

  return {
    ...view,
    stack,
    failed: !stack && isError,
    retry: () => void refetch(),
    chosen,
    friend,
    sending,
    done,
    onDismiss,
    /**
     * A button is disabled while another one's request is pending, or if its own action is not
     * possible.
     */
    isOff: (key: Sending) => {
      const allowed = key === 'shelf' ? view.canShelve : view.canGive;
      return !allowed || chosen.rests || (sending !== null && sending !== key);
    },
    giveByLink: (key: 'main' | 'link') => void giveByLink(key),
    giveTo: (friendId: string, key: Sending) => void giveTo(friendId, key),
    shelveSpare,
    showFriends: () => {
      finish();
      openFriendsScreen();
    },
  };
}

export type Giving = ReturnType<typeof useGiving>;
