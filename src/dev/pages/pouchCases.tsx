import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { queryClient } from '@/api/queryClient';
import type { GiftStackAnswer } from '@/contract/gifts';
import { languages } from '@/contract/languages';
import { PouchScreen } from '@/pouch/PouchScreen';
import { type PouchSheet, PouchSheets } from '@/pouch/PouchSheets';
import { STACK_KEY } from '@/social/queryKeys';
import { useTradeIntro } from '@/social/trades/tradeIntroStore';
import { Case } from '../Case';
import type { CaseAnswers } from '../caseServer';
import { answerIn, endlessAnswer, networkFailure, refusedBy } from '../cases/answers';
import { devChargePouchCase } from '../cases/chargeCases';
import { devGiftCase, type FrozenGift } from '../cases/giftCases';
import { caseMe } from '../cases/meCase';
import { devPouchState } from '../cases/pouchCases';
import { friendNames } from '../cases/sampleNames';
import { devTradePouchCase, type FrozenShelf } from '../cases/tradePouchCases';
import { usePressed } from '../usePressed';
import { useChargeOf } from './useChargeOf';

type PouchCaseNames = {
  pouchCase?: string;
  giftCase?: string;
  tradeCase?: string;
  chargeCase?: string;
};

type Cases = {
  gift: ReturnType<typeof devGiftCase>;
  trade: ReturnType<typeof devTradePouchCase>;
};

/** A friend who is still listed when the gift is sent, but is gone when the server receives it. */
function friendLeaves(stack: GiftStackAnswer): CaseAnswers {
  const friend = { id: 'dev-friend-2', name: friendNames[1], needed: false };
  let latest = { ...stack, friends: [...stack.friends, friend] };
  return {
    'GET /v1/me/gifts/stacks/:cardId': () => latest,
    'POST /v1/me/gifts': () => {
      latest = stack;
      return refusedBy('GIFT_NOT_FRIEND')();
    },
  };
}

function playerNamed(name: string): CaseAnswers['GET /v1/me'] {
  const { user, ...me } = caseMe();
  return { ...me, user: { ...user, gameName: { ru: name, en: name } } };
}

/** Responses about the samples, and to sending a gift. */
function givingAnswers({ phase, stack, sending, failure }: FrozenGift): CaseAnswers {
  const outcome = sending ? endlessAnswer : networkFailure;
  return {
    'GET /v1/me/gifts/stacks/:cardId': answerIn(phase, stack),
    'POST /v1/me/gifts': outcome,
    'POST /v1/me/trades/shelf': outcome,
    ...(stack && failure === 'notFriend' && friendLeaves(stack)),
  };
}

const shelfAnswers = ({ gifts, items, tradedId }: FrozenShelf): CaseAnswers => ({
  'GET /v1/me/gifts': { pending: gifts },
  'GET /v1/me/trades/shelf': { items },
  'POST /v1/me/trades/shelf/:sampleId/take': tradedId ? refusedBy('SAMPLE_TRADED') : endlessAnswer,
});

/** Fills the cache for guests: the app does not request their samples. */
function cacheStack(cardId: string, stack: GiftStackAnswer | null): void {
  for (const lang of languages) queryClient.setQueryData([...STACK_KEY, cardId, lang], stack);
}

/** The sheet that is open from the start. */
function openedBy({ gift, trade }: Cases): PouchSheet | null {
  if (gift?.pending) return { kind: 'pending', target: gift.pending.target };
  if (trade?.shelf) return { kind: 'shelf', target: trade.shelf.target };
  if (trade?.sheet) {
    const { frozen: _, ...sheet } = trade.sheet;
    return { kind: 'gift', ...sheet };
  }
  if (!gift?.sheet) return null;
  const { cardId, name, frozen } = gift.sheet;
  const friend = frozen.friend === null ? null : { id: 'dev-friend-1', name: frozen.friend };
  return { kind: 'gift', cardId, name, friend };
}

/** Label of the button whose press leads to the state of the case. */
function usePressedKey({ gift, trade }: Cases): string | null {
  const { t } = useTranslation();
  if (gift?.pending?.frozen.takingId) return t('gifts.pending.takeBack');
  const { takingId, tradedId } = trade?.shelf?.frozen ?? {};
  if (takingId || tradedId) return t('trades.shelf.take');
  const { sending = null, shelveFailure = null } = trade?.sheet?.frozen ?? {};
  if (sending || shelveFailure) return t('trades.shelf.add');
  const giving = gift?.sheet?.frozen;
  if (giving?.sending?.startsWith('friend:') || giving?.failure === 'notFriend') {
    return friendNames[1];
  }
  return giving?.sending || giving?.failure ? t('gifts.sheet.share') : null;
}

/** The pouch, and the sheet in front of it. */
export function PouchCase({ giftCase, tradeCase, pouchCase, chargeCase }: PouchCaseNames) {
  const [cases] = useState<Cases>(() => ({
    gift: devGiftCase(giftCase),
    trade: devTradePouchCase(tradeCase),
  }));
  const { gift, trade } = cases;
  const [opened, setOpened] = useState(() => openedBy(cases));
  useChargeOf(chargeCase);
  usePressed(usePressedKey(cases));
  const sheet = gift?.sheet ?? trade?.sheet;
  const entry =
    (gift ?? trade)?.pouch ?? devPouchState(pouchCase ?? devChargePouchCase(chargeCase));
  return (
    <Case
      player={(gift ?? trade)?.guest ? 'guest' : 'account'}
      answers={{
        'GET /v1/me/pouch': entry?.pouch ?? endlessAnswer,
        ...(gift?.sheet && { 'GET /v1/me': playerNamed(gift.sheet.frozen.ownName) }),
        ...(sheet && givingAnswers(sheet.frozen)),
        ...(gift?.pending && { 'GET /v1/me/gifts': { pending: gift.pending.frozen.rows } }),
        ...(trade?.shelf && shelfAnswers(trade.shelf.frozen)),
        'POST /v1/me/gifts/:giftId/revoke': endlessAnswer,
      }}
      prepare={() => {
        useTradeIntro.setState({ shown: trade?.intro !== true });
        if (trade?.guest && sheet) cacheStack(sheet.cardId, sheet.frozen.stack);
      }}
    >
      <PouchScreen forTrade={trade?.forTrade} />
      <PouchSheets sheet={opened} onClose={() => setOpened(null)} />
    </Case>
  );
}
