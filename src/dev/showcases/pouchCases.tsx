import type { MyGiftsAnswer } from '@/contract/gifts';
import { PouchScreen } from '@/pouch/PouchScreen';
import { useTradeIntro } from '@/social/trades/tradeIntroStore';
import { Case } from '../Case';
import { type CaseAnswers, endlessAnswer, refusedBy, withoutAnswer } from '../caseServer';
import { devGiftCase, type FrozenGift } from '../cases/giftCases';
import { devTradePouchCase, type FrozenShelf } from '../cases/tradePouchCases';

type Names = { giftCase?: string; tradeCase?: string };

const myGifts = (pending: MyGiftsAnswer['pending']): CaseAnswers => ({
  'GET /v1/me/gifts': { pending, incoming: [], opened: [] },
});

/** What the server knows of the samples, and what it makes of a gift: the key shows that when pressed. */
function givingAnswers({ phase, stack, sending, failure }: FrozenGift): CaseAnswers {
  const stackAnswer = {
    ready: stack ?? withoutAnswer,
    loading: endlessAnswer,
    error: withoutAnswer,
  };
  return {
    'GET /v1/me/gifts/stacks/:cardId': stackAnswer[phase],
    'POST /v1/me/gifts': sending
      ? endlessAnswer
      : failure === 'notFriend'
        ? refusedBy('GIFT_NOT_FRIEND')
        : withoutAnswer,
    'POST /v1/me/trades/shelf': sending ? endlessAnswer : withoutAnswer,
  };
}

const shelfAnswers = ({ gifts, items }: FrozenShelf): CaseAnswers => ({
  ...myGifts(gifts),
  'GET /v1/me/trades/shelf': { items },
  'POST /v1/me/trades/shelf/:sampleId/take': endlessAnswer,
});

/** The pouch, and what lies open over it. */
export function PouchCase({ giftCase, tradeCase }: Names) {
  const gift = devGiftCase(giftCase);
  const trade = devTradePouchCase(tradeCase);
  const sheet = gift?.sheet ?? trade?.sheet;
  const guest = gift?.guest ?? trade?.guest;
  return (
    <Case
      player={guest ? 'guest' : 'account'}
      answers={{
        ...(sheet && givingAnswers(sheet.frozen)),
        ...(gift?.pending && myGifts(gift.pending.frozen.rows)),
        ...(trade?.shelf && shelfAnswers(trade.shelf.frozen)),
        'POST /v1/me/gifts/:giftId/revoke': endlessAnswer,
      }}
      prepare={() => useTradeIntro.setState({ shown: trade?.intro !== true })}
    >
      <PouchScreen forTrade={trade?.forTrade} />
    </Case>
  );
}
