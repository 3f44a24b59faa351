import type { GiftScreenState } from '@/social/boxes/boxState';
import { GiftScreen } from '@/social/boxes/GiftScreen';
import { TradeBoxScreen } from '@/social/boxes/TradeBoxScreen';
import { FriendSheetHost } from '@/social/friends/FriendSheet';
import { FriendsScreen } from '@/social/friends/FriendsScreen';
import { openFriendSheet } from '@/social/friends/friendSheetStore';
import { Case } from '../Case';
import type { CaseAnswers } from '../caseServer';
import { answerIn, endlessAnswer, networkFailure, refusedBy } from '../cases/answers';
import { devFriendsCase } from '../cases/friendsCases';
import { DEV_GIFT_CODE, devGiftOpenCase } from '../cases/giftOpenCases';
import { devTradeBox } from '../cases/tradeBoxCase';

/** The player's friends, and the open sheet of one of them. */
export function FriendsCase({ name }: { name: string | undefined }) {
  const friends = devFriendsCase(name);
  if (!friends) return null;
  const { phase, list, sheet, tapSheet } = friends;
  const { view } = (sheet ?? tapSheet).frozen;
  return (
    <Case
      answers={{
        'GET /v1/me/friends': answerIn(phase, list),
        'GET /v1/me/friends/:friendId': view ?? endlessAnswer,
      }}
      prepare={() => {
        const friend = list?.friends[0];
        if (sheet && friend) openFriendSheet(friend.id, { reply: sheet.reply, name: friend.name });
      }}
    >
      <FriendsScreen />
      <FriendSheetHost />
    </Case>
  );
}

const refusals = {
  notFound: refusedBy('GIFT_NOT_FOUND', 404),
  soon: refusedBy('GIFTS_DISABLED', 404),
};

/** The response with the gift's preview, before it is opened. */
function previewAnswer(state: GiftScreenState): CaseAnswers['GET /v1/gifts/:code'] {
  if (state.phase === 'loading') return endlessAnswer;
  if (state.phase !== 'error' || state.preview) return state.preview ?? networkFailure;
  return state.error === 'notFound' || state.error === 'soon'
    ? refusals[state.error]
    : networkFailure;
}

/** A gift that the player has received. */
export function GiftOpenCase({ name }: { name: string }) {
  const gift = devGiftOpenCase(name) ?? devGiftOpenCase('openBox');
  if (!gift) return null;
  const { state, afterOpen, guest } = gift;
  const opened = [state, afterOpen].find((each) => each?.phase === 'opened');
  const preview = previewAnswer(state);
  const own = state.phase === 'error' ? state.ownGift : null;
  const isOpened = state.phase === 'opened';
  return (
    <Case
      player={guest ? 'guest' : 'account'}
      answers={{
        'GET /v1/gifts/:code': isOpened ? { ...state.preview, state: 'openedByYou' } : preview,
        'POST /v1/gifts/:code/open': opened?.phase === 'opened' ? opened.result : networkFailure,
        'GET /v1/me/gifts': { pending: own ? [own] : [] },
      }}
    >
      <GiftScreen target={{ code: DEV_GIFT_CODE }} />
    </Case>
  );
}

/** The box of a finished trade, while that of another one waits. */
export const TradeBoxCase = ({ id }: { id: string }) => (
  <Case
    answers={{
      'GET /v1/me/trades/incoming': {
        items: [id, `${id}-next`].map(devTradeBox),
        canShelveMore: true,
      },
      'POST /v1/me/trades/:tradeId/seen': () => undefined,
    }}
  >
    <TradeBoxScreen id={id} />
  </Case>
);
