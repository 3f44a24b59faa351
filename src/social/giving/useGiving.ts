import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ShelveState } from '@/contract/gifts';
import { hapticPartSnap } from '@/foundation/haptics';
import { openFriendsScreen } from '../friends/friendSheetStore';
import { classifyGiftCreateError } from '../gifts/giftErrors';
import { useGiftStack, useOwnGameName } from '../gifts/giftsQuery';
import { useCreateGift, useShareGift } from '../gifts/sentGiftsQuery';
import { requestTradeSignIn } from '../signInActions';
import { useChosenSpare } from '../spares/useChosenSpare';
import { classifyTradeError, type TradeFailure } from '../trades/tradeFailure';
import { useShelveSample } from '../trades/tradeShelfQuery';
import { useSheetTask } from '../useSheetTask';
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
  const [shelfFailure, setShelfFailure] = useState<TradeFailure | null>(null);
  const { sending, done, start, end, finish, sheet } = useSheetTask<Sending>(onClose);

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
    if (!spare || chosen.rests || !start(key)) return;
    setShelfFailure(null);
    try {
      await request(spare.sampleId);
      finish();
    } catch {
      end();
    }
  };

  const give = (key: Sending, friendId: string | null = null) =>
    void send(key, async (sampleId) => {
      try {
        const { gift } = await create.mutateAsync({ sampleId, friendId });
        if (friendId === null) await share(gift);
        else hapticPartSnap();
      } catch (error) {
        const kind = classifyGiftCreateError(error);
        if (kind === 'soon') finish();
        if (kind === 'notFriend' && friendId === friend?.id) setFriend(null);
        throw error;
      }
    });

  const shelveSpare = () => {
    if (view.shelveState === 'guest') {
      finish(() => requestTradeSignIn({ cardId, sampleId: spare?.sampleId }));
      return;
    }
    void send('shelf', async (sampleId) => {
      create.reset();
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
    sheet,
    /**
     * A button is disabled while another one's request is pending, or if its own action is not
     * possible.
     */
    isOff: (key: Sending) => {
      const allowed = key === 'shelf' ? view.canShelve : view.canGive;
      return !allowed || chosen.rests || (sending !== null && sending !== key);
    },
    /** Gives the spare to a friend, or by link. */
    give,
    shelveSpare,
    showFriends: () => {
      finish();
      openFriendsScreen();
    },
  };
}

export type Giving = ReturnType<typeof useGiving>;
