import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { GlossaryHost } from '@/foundation/ui/GlossaryHost';
import { Heading } from '@/foundation/ui/Heading';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { useFadeAt } from '@/reveal/useFadeAt';
import { duration, emptySign, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { useCardAhead } from './useCardAhead';
import { WhileAwayCard } from './WhileAwayCard';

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
  const opacity = useFadeAt('playing', 0, duration.base);
  /** Number of creatures shown so far. 0 is the introduction. */
  const [shown, setShown] = useState(0);
  const cardId = cardIds[shown - 1];
  useCardAhead(cardIds[shown]);
  const title = t('whileAway.title', { count: cardIds.length });

  const next = () => (shown < cardIds.length ? setShown(shown + 1) : onDone(cardIds));
  const padding = { paddingTop: top + space.lg, paddingBottom: bottom + space.lg };
  return (
    <ScreenModal visible title={title} onBack={() => onDone(cardIds.slice(0, shown))}>
      <Animated.View style={[styles.screen, padding, { opacity }]}>
        {cardId === undefined ? (
          <View style={styles.intro}>
            <Icon name="extension-puzzle" size={emptySign} color={colors.textMuted} />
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
      </Animated.View>
      <GlossaryHost />
    </ScreenModal>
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
});
