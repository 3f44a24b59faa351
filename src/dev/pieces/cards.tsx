import type { ReactElement } from 'react';
import { CardDetailScreen } from '@/cardScreen/CardDetailScreen';
import { CardSkeleton } from '@/cardScreen/CardSkeleton';
import { RevealedCard } from '@/cardScreen/RevealedCard';
import { revealOf } from '@/cardScreen/revealedCardResult';
import type { Card } from '@/contract/card';
import { Screen } from '@/foundation/ui/Screen';
import { Case } from '../Case';
import type { CaseAnswers } from '../caseServer';
import { endlessAnswer, networkFailure, refusedBy } from '../cases/answers';
import { cards as records } from '../cases/cardCases';

const detail = (answer: CaseAnswers['GET /v1/cards/:cardId']) => (
  <Case answers={{ 'GET /v1/cards/:cardId': answer }}>
    <CardDetailScreen cardId="card" />
  </Case>
);

const reveal = (card: Card) => (
  <Case>
    <Screen>
      <RevealedCard result={revealOf(card)} />
    </Screen>
  </Case>
);

/** Every kind of card, as its own screen and with the reveal animation. */
export const cards: Record<string, ReactElement> = {
  ...Object.fromEntries(Object.entries(records).map(([name, card]) => [name, detail(card)])),
  revealReal: reveal(records.real),
  revealAssembled: reveal(records.assembled),
  revealPending: reveal(records.pending),
  skeleton: (
    <Screen title="Skeleton">
      <CardSkeleton accessibilityLabel="Loading" />
    </Screen>
  ),
  loading: detail(endlessAnswer),
  offline: detail(networkFailure),
  gone: detail(refusedBy('CARD_NOT_FOUND', 404)),
};
