import { type ReactNode, useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { album } from '@/api/testing/records';
import type { GiftOpenAnswer, GiftPreviewAnswer } from '@/contract/gifts';
import { testSilhouette } from '@/find/testAnswers';
import { BoxScene } from '@/social/boxes/BoxScene';
import { giftFooterPlan, giftFooterWithNext } from '@/social/boxes/boxFooter';
import type { GiftScreenState } from '@/social/boxes/boxState';
import { GiftScreen } from '@/social/boxes/GiftScreen';
import { TradeBoxScreen } from '@/social/boxes/TradeBoxScreen';
import { useTradesStore } from '@/social/trades/tradesStore';
import { useSample } from './samples';

const preview: GiftPreviewAnswer = {
  id: 'gift',
  code: 'ABCD2345',
  way: 'link',
  state: 'waiting',
  genus: {
    cardKey: 'dactylioceras',
    name: 'Dactylioceras',
    figure: testSilhouette('Dactylioceras'),
    age: { firstMa: 183, lastMa: 174 },
  },
  from: 'Amber Heron',
};

const newCard: GiftOpenAnswer = {
  state: 'opened',
  replayed: false,
  gift: preview,
  origin: {
    kind: 'FIND',
    finish: 'RARE',
    scanner: 'Amber Heron',
    place: { level: 'city', name: 'Whitby', country: 'GB' },
    month: '2026-10',
  },
  outcome: 'newCard',
  card: { id: 'card', kind: 'CONFIRMED', finish: 'RARE', previousFinish: null },
  study: null,
  album: album(5, { outcome: 'newCell' }),
  returnSuggest: null,
};
const suggested = {
  friendId: 'friend',
  name: 'Amber Heron',
  more: 0,
  canGiftOther: true,
  stacks: [{ cardId: 'spare', genus: preview.genus, level: 'missing' as const }],
};
const forStudy = { album: null, study: { step: 1, samples: 1, need: 3, ready: false } };

/** The lid comes off at a press, as it does in the game. */
function Box({ result, ...rest }: { result?: GiftOpenAnswer; kind?: 'trade'; hasNext?: boolean }) {
  const [opened, setOpened] = useState(false);
  const state: GiftScreenState =
    opened && result
      ? { phase: 'opened', preview, result }
      : { phase: 'box', preview, opening: opened };
  return (
    <Scene {...rest} state={state} onAction={(action) => action === 'open' && setOpened(true)} />
  );
}

type SceneProps = {
  state: GiftScreenState;
  kind?: 'trade';
  hasNext?: boolean;
  onAction?: (action: string) => void;
};
const Scene = ({ state, kind, hasNext = false, onAction = () => {} }: SceneProps) => (
  <BoxScene
    kind={kind ?? 'gift'}
    state={state}
    gave={kind ? 'Calymene' : null}
    plan={giftFooterWithNext(giftFooterPlan(state), state, hasNext)}
    arrives={false}
    leaving={false}
    busy={null}
    onAction={onAction}
    onSeen={() => {}}
  />
);

const opened = (result: Partial<GiftOpenAnswer>, hasNext = false) => (
  <Scene
    state={{ phase: 'opened', preview, result: { ...newCard, ...result } }}
    hasNext={hasNext}
  />
);
const failed = (error: 'own' | 'offline' | 'taken') => (
  <Scene state={{ phase: 'error', error, preview, ownGift: null }} />
);

/** Its box as the server would have told of it. */
function Trade() {
  useState(() => {
    const { origin, card, album: report } = newCard;
    const box = {
      id: 'trade',
      createdAt: '2026-05-01T08:00:00Z',
      genus: preview.genus,
      from: 'Amber Heron',
      gave: { name: 'Calymene' },
      outcome: 'newCard' as const,
      origin,
      card,
      album: report,
    };
    useTradesStore.setState({ boxes: { trade: { box, role: 'initiator', morePairs: true } } });
  });
  return <TradeBoxScreen id="trade" />;
}

const samples: Record<string, () => ReactNode> = {
  box: () => <Box result={newCard} />,
  newCard: () => opened({}),
  gold: () => opened({ outcome: 'gold', album: album(5, { outcome: 'goldCell' }) }, true),
  sample: () => opened({ ...forStudy, outcome: 'sample' }),
  brighter: () =>
    opened({
      ...forStudy,
      outcome: 'brighter',
      card: { id: 'card', kind: 'CONFIRMED', finish: 'RARE', previousFinish: 'COMMON' },
    }),
  giveBack: () => opened({ returnSuggest: suggested }),
  tomorrow: () => <Scene state={{ phase: 'tomorrow', preview }} />,
  own: () => failed('own'),
  offline: () => failed('offline'),
  taken: () => failed('taken'),
  notFound: () => <GiftScreen target={null} />,
  trade: () => <Trade />,
};
const names = Object.keys(samples);

/** Gifts and trades in their boxes: `?sample=newCard`. */
export function BoxSheet() {
  const [shown] = useSample(names);
  return <QueryProvider key={shown}>{samples[shown]?.()}</QueryProvider>;
}
