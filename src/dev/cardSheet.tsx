import { useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { CardDetailScreen } from '@/card/CardDetailScreen';
import { CardSkeleton } from '@/card/CardSkeleton';
import { RevealedCard } from '@/card/RevealedCard';
import { revealOf } from '@/card/revealedCard';
import { Screen } from '@/foundation/ui/Screen';
import { useLocaleStore } from '@/i18n/localeStore';
import { cardSamples } from './cardSamples';
import { useSample } from './samples';

const revealed = ['real', 'assembled', 'pending'];
const names = [
  ...Object.keys(cardSamples),
  ...revealed.map((name) => `reveal ${name}`),
  'skeleton',
  'offline',
];

/** Every kind of card in full, as its own screen and as it is revealed: `?sample=place`. */
export function CardSheet() {
  const [shown] = useSample(names);
  return (
    <QueryProvider>
      <Sample key={shown} name={shown} />
    </QueryProvider>
  );
}

function Sample({ name }: { name: string }) {
  const lang = useLocaleStore((state) => state.lang);
  const [kind, of = kind] = name.split(' ');
  const card = cardSamples[of ?? ''];
  useState(() => {
    for (const [id, sample] of Object.entries(cardSamples)) {
      queryClient.setQueryData(['card', id, lang], { ...sample, id });
    }
  });
  if (name === 'skeleton') {
    return (
      <Screen>
        <CardSkeleton accessibilityLabel="Loading" />
      </Screen>
    );
  }
  if (kind !== 'reveal' || !card) return <CardDetailScreen cardId={name} />;
  return (
    <Screen>
      <RevealedCard result={revealOf(card)} />
    </Screen>
  );
}
