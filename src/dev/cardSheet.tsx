import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { CardDetailScreen } from '@/card/CardDetailScreen';
import { CardFrameRow } from '@/card/CardFrameRow';
import { CardPosterSlot } from '@/card/CardPosterSlot';
import { CardSkeleton } from '@/card/CardSkeleton';
import { RevealedCard } from '@/card/RevealedCard';
import { revealOf } from '@/card/revealedCard';
import { Screen } from '@/foundation/ui/Screen';
import { useLocaleStore } from '@/i18n/localeStore';
import { posterRoom, screenGutter } from '@/tokens/layout';
import { cardSamples } from './cardSamples';
import { useSample } from './samples';

const revealed = ['real', 'assembled', 'pending'];
const names = [
  ...Object.keys(cardSamples),
  ...revealed.map((name) => `reveal ${name}`),
  'skeleton',
  'offline',
  'gone',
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
  if (name === 'offline') return <Offline />;
  if (kind !== 'reveal' || !card) return <CardDetailScreen cardId={card ? name : ''} />;
  return (
    <Screen>
      <RevealedCard result={revealOf(card)} />
    </Screen>
  );
}

/** What its screen comes to after a while of trying. */
function Offline() {
  const state = { kind: 'error', gone: false } as const;
  return (
    <Screen style={styles.offline}>
      <CardPosterSlot state={state} width={posterRoom.max} animate={false} />
      <CardFrameRow state={state} animate={false} onRetry={() => {}} />
    </Screen>
  );
}

const styles = StyleSheet.create({ offline: { paddingHorizontal: screenGutter } });
