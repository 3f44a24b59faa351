import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CardSkeleton } from '@/cardScreen/CardSkeleton';
import { useCard } from '@/cardScreen/cardQuery';
import { RevealedCard } from '@/cardScreen/RevealedCard';
import { revealOf } from '@/cardScreen/revealedCardResult';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { cardFace } from '@/cards/cardFace';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import { closingTermFirst } from '@/foundation/glossaryStore';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { GlossaryHost } from '@/foundation/ui/GlossaryHost';
import { Heading } from '@/foundation/ui/Heading';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { Status } from '@/foundation/ui/Status';
import { emptyStateIconSize, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = {
  /** Never empty. */
  cardIds: readonly string[];
  /** `seen` contains the cards that the player has seen. */
  onDone: (seen: readonly string[]) => void;
};

/** Shows the creatures that were completed while the player was away, one after the other. */
export function WhileAwayHost({ cardIds, onDone }: Props) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  /** Number of creatures shown so far. 0 is the introduction. */
  const [shown, setShown] = useState(0);
  const cardId = cardIds[shown - 1];
  useCardAhead(cardIds[shown]);
  const title = t('whileAway.title', { count: cardIds.length });

  const next = () => (shown < cardIds.length ? setShown(shown + 1) : onDone(cardIds));
  const padding = { paddingTop: top + space.lg, paddingBottom: bottom + space.lg };
  return (
    <ScreenModal
      visible
      title={title}
      onBack={closingTermFirst(() => onDone(cardIds.slice(0, shown)))}
    >
      <FadeIn style={[styles.screen, padding]}>
        {cardId === undefined ? (
          <View style={styles.intro}>
            <Icon name="extension-puzzle" size={emptyStateIconSize} color={colors.textMuted} />
            <Heading style={styles.title}>{title}</Heading>
          </View>
        ) : (
          <WhileAwayCard key={cardId} cardId={cardId} />
        )}
        <View style={styles.key}>
          <KeyButton
            label={cardId === undefined ? t('whileAway.open') : t('scan.next')}
            onPress={next}
          />
        </View>
      </FadeIn>
      <GlossaryHost />
    </ScreenModal>
  );
}

/** Prefetches a creature's card and image before it is shown. */
function useCardAhead(cardId = ''): void {
  const width = useWindowDimensions().width - 2 * screenGutter;
  const { data } = useCard(cardId);
  const silhouette = data?.track === 'SPECIES' ? cardFace(data).silhouette : null;
  const picture = resolveAssetUrl(silhouetteImageUrl(silhouette, width));
  useEffect(() => fetchPicturesAhead([picture]), [picture]);
}

function WhileAwayCard({ cardId }: { cardId: string }) {
  const { t } = useTranslation();
  const { data, isError, refetch } = useCard(cardId);
  const card = data?.track === 'SPECIES' ? data : null;
  return (
    <View style={styles.card}>
      {card ? (
        <RevealedCard result={revealOf(card)} />
      ) : !data && isError ? (
        <Status
          kind="failed"
          text={t('card.loadError')}
          retryLabel={t('collection.retry')}
          onRetry={() => void refetch()}
        />
      ) : (
        <CardSkeleton accessibilityLabel={t('common.loading')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.lg, backgroundColor: colors.bg },
  intro: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xl,
    paddingHorizontal: screenGutter,
  },
  title: { ...type.display, color: colors.text, textAlign: 'center' },
  key: { paddingHorizontal: screenGutter },
  card: { flex: 1, overflow: 'hidden' },
});
