import { type ReactNode, useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import type { TradeShelfItem, TradesScreenAnswer } from '@/contract/trades';
import { useSession } from '@/session/sessionStore';
import { TradeIntroCard } from '@/social/trades/TradeIntroCard';
import { TradePouchBlock } from '@/social/trades/TradePouchBlock';
import { TradeSheet } from '@/social/trades/TradeSheet';
import { TradeShelfSheet } from '@/social/trades/TradeShelfSheet';
import { TradesScreen } from '@/social/trades/TradesScreen';
import { TRADE_OFFER_KEY, TRADE_SHELF_KEY, TRADES_SCREEN_KEY } from '@/social/trades/tradeKeys';
import { type DevTradeScreenCase, devTradeScreenCase } from './cases/tradeScreenCases';
import { useSample } from './samples';

const languages = ['en', 'ru'];
const known = (key: readonly unknown[], answer: unknown) => {
  for (const lang of languages) queryClient.setQueryData([...key, lang], answer);
};

const pairsOf = (name: DevTradeScreenCase) => {
  const state = devTradeScreenCase(name)?.state;
  return state && 'pairs' in state ? state.pairs : [];
};

const answerOf = (rest: Partial<TradesScreenAnswer>, shelf = 0): TradesScreenAnswer => ({
  pairs: [],
  total: rest.pairs?.length ?? 0,
  blocked: null,
  onShelvesNow: 31,
  repeats: 0,
  status: {
    signedIn: rest.blocked !== 'login',
    fieldDays: { days: 1, need: 3, left: 2 },
    device: 'mine',
    today: { used: 1, max: 3, left: 2 },
    shelf: { count: shelf, max: 10 },
  },
  ...rest,
});

/** The screen, as if the server had said so. */
function Known({ answer }: { answer: TradesScreenAnswer }) {
  useState(() => {
    useSession.setState({ accessToken: null, accountKind: 'account' });
    known(TRADES_SCREEN_KEY, answer);
  });
  return <TradesScreen />;
}

const nothing = () => {};

/** The sheet of a pair. */
function Pair({ name }: { name: DevTradeScreenCase }) {
  const [shown] = useState(() => {
    const { sheet } = devTradeScreenCase(name) ?? {};
    if (!sheet) return null;
    const { pair, frozen } = sheet;
    known([...TRADE_OFFER_KEY, pair.mine.cardId, pair.partnerSampleId], frozen.offer ?? undefined);
    return pair;
  });
  return <TradeSheet pair={shown} partnerFallback="Player" onClose={nothing} />;
}

function Shelf({ count }: { count: number }) {
  useState(() => {
    const items = pairsOf('screenMore')
      .slice(0, count)
      .map(
        ({ partnerSampleId, mine }, index): TradeShelfItem => ({
          sampleId: partnerSampleId,
          cardId: mine.cardId,
          genus: mine.genus,
          kind: index % 2 === 0 ? 'FIND' : 'RECONSTRUCTION',
          finish: 'RARE',
          shelvedAt: '2026-11-12T08:00:00Z',
        }),
      );
    known(TRADE_SHELF_KEY, { items });
  });
  const target = { cardId: null, cardKey: null, name: null, onShelf: count, waiting: 0 };
  return <TradeShelfSheet target={target} onClose={nothing} />;
}

const samples: Record<string, () => ReactNode> = {
  pairs: () => <Known answer={answerOf({ pairs: pairsOf('screenMore'), total: 40 }, 3)} />,
  long: () => <Known answer={answerOf({ pairs: pairsOf('screenLong') })} />,
  limit: () => <Known answer={answerOf({ pairs: pairsOf('screenPairs'), blocked: 'limit' }, 2)} />,
  waiting: () => <Known answer={answerOf({}, 2)} />,
  emptyShelf: () => <Known answer={answerOf({ repeats: 2 })} />,
  early: () => <Known answer={answerOf({ blocked: 'early' })} />,
  guest: () => <Known answer={answerOf({ blocked: 'login' })} />,
  pair: () => <Pair name="tradeMany" />,
  fromShelf: () => <Pair name="tradeFromShelf" />,
  longPair: () => <Pair name="tradeLong" />,
  shelf: () => <Shelf count={3} />,
  emptied: () => <Shelf count={0} />,
  pouch: () => (
    <>
      <TradeIntroCard onLook={nothing} onGone={nothing} />
      <TradePouchBlock pairs={4} onPress={nothing} />
    </>
  ),
};
const names = Object.keys(samples);

/** Trades, their sheets, and the way to them: `?sample=pair`. */
export function TradeSheets() {
  const [shown] = useSample(names);
  return <QueryProvider key={shown}>{samples[shown]?.()}</QueryProvider>;
}
