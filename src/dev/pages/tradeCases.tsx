import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TradeSheet } from '@/social/trades/TradeSheet';
import { TradesScreen } from '@/social/trades/TradesScreen';
import { Case } from '../Case';
import type { CaseAnswers } from '../caseServer';
import { endlessAnswer, networkFailure, refusedBy } from '../cases/answers';
import { devTradeScreenCase, type FrozenTrade } from '../cases/tradeScreenCases';
import { tradesAnswer } from '../tradesAnswer';
import { usePressed } from '../usePressed';

const sheetAnswers = ({ offer, sending, failure }: FrozenTrade): CaseAnswers => ({
  'GET /v1/me/trades/stacks/:cardId': offer ?? endlessAnswer,
  'POST /v1/me/trades': sending
    ? endlessAnswer
    : failure?.kind === 'pairTaken'
      ? refusedBy('TRADE_PAIR_TAKEN')
      : networkFailure,
});

/** Offers for the player's spares, and the sheet of one of them. */
export function TradesCase({ name }: { name: string | undefined }) {
  const [isOpen, setOpen] = useState(true);
  const { t } = useTranslation();
  const trades = devTradeScreenCase(name);
  const { sending = false, failure = null } = trades?.sheet?.frozen ?? {};
  usePressed(sending || failure ? t('trades.sheet.swap') : null);
  if (!trades) return null;
  const { state, sheet, tapSheet } = trades;
  return (
    <Case
      player={state.phase === 'guest' ? 'guest' : 'account'}
      answers={{
        'GET /v1/me/trades': tradesAnswer(state),
        ...sheetAnswers(sheet?.frozen ?? tapSheet),
      }}
    >
      <TradesScreen />
      <TradeSheet pair={(isOpen && sheet?.pair) || null} onClose={() => setOpen(false)} />
    </Case>
  );
}
