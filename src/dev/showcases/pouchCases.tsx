import { useState } from 'react';
import { ApiError } from '@/api/apiErrors';
import type { MyGiftsAnswer } from '@/contract/gifts';
import type { PouchAnswer } from '@/contract/pouch';
import { PouchScreen } from '@/pouch/PouchScreen';
import { GiftPendingSheet } from '@/social/giving/GiftPendingSheet';
import { GiftSheet } from '@/social/giving/GiftSheet';
import { Case } from '../Case';
import { type CaseAnswers, endlessAnswer, withoutAnswer } from '../caseServer';
import { devGiftCase, type FrozenGift } from '../cases/giftCases';
import { devPouchState } from '../cases/pouchCases';
import { devTradePouchCase, type FrozenShelf } from '../cases/tradePouchCases';

type Names = { pouchCase?: string; giftCase?: string; tradeCase?: string };

const pouchAnswer = (pouch: PouchAnswer): CaseAnswers => ({ 'GET /v1/me/pouch': pouch });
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
  const refused = () => {
    throw new ApiError('dev: no friend', 409, 'GIFT_NOT_FRIEND', null);
  };
  return {
    'GET /v1/me/gifts/stacks/:cardId': stackAnswer[phase],
    'POST /v1/me/gifts': sending
      ? endlessAnswer
      : failure === 'notFriend'
        ? refused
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
export function PouchCase({ pouchCase, giftCase, tradeCase }: Names) {
  const gift = devGiftCase(giftCase);
  const trade = devTradePouchCase(tradeCase);
  if (gift) return <GiftingPouch {...gift} />;
  if (trade) return <TradingPouch {...trade} />;
  const state = devPouchState(pouchCase);
  return (
    <Case answers={state ? pouchAnswer(state.pouch) : { 'GET /v1/me/pouch': endlessAnswer }}>
      <PouchScreen />
    </Case>
  );
}

function GiftingPouch({
  pouch,
  guest,
  sheet,
  pending,
}: NonNullable<ReturnType<typeof devGiftCase>>) {
  const [isOpen, setOpen] = useState(true);
  const close = () => setOpen(false);
  const friend = sheet?.frozen.friend;
  return (
    <Case
      player={guest ? 'guest' : 'account'}
      answers={{
        ...pouchAnswer(pouch.pouch),
        ...(sheet && givingAnswers(sheet.frozen)),
        ...(pending && myGifts(pending.frozen.rows)),
        'POST /v1/me/gifts/:giftId/revoke': endlessAnswer,
      }}
    >
      <PouchScreen />
      {isOpen && sheet && (
        <GiftSheet
          cardId={sheet.cardId}
          name={sheet.name}
          friend={friend ? { id: 'dev-friend-1', name: friend } : null}
          onClose={close}
        />
      )}
      {isOpen && pending && <GiftPendingSheet target={pending.target} onClose={close} />}
    </Case>
  );
}

type Trading = NonNullable<ReturnType<typeof devTradePouchCase>>;

function TradingPouch({ pouch, guest, forTrade, sheet, shelf }: Trading) {
  const [isOpen, setOpen] = useState(true);
  return (
    <Case
      player={guest ? 'guest' : 'account'}
      answers={{
        ...pouchAnswer(pouch.pouch),
        ...(sheet && givingAnswers(sheet.frozen)),
        ...(shelf && shelfAnswers(shelf.frozen)),
      }}
    >
      <PouchScreen forTrade={forTrade} />
      {isOpen && sheet && (
        <GiftSheet
          cardId={sheet.cardId}
          name={sheet.name}
          friend={sheet.friend}
          trade={sheet.trade}
          shelve={sheet.frozen.stack?.shelve}
          onClose={() => setOpen(false)}
        />
      )}
    </Case>
  );
}
