import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { duration, radius } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { giftDotsMode } from '../gifts/giftWording';

type Props = { count: number; index: number };

/** Page indicator. Its height does not depend on the number of pages. */
export const GiftDots = memo(function GiftDots({ count, index }: Props) {
  const { t } = useTranslation();
  const height = lineHeight.tag * useFontScale();
  const mode = giftDotsMode(count);
  return (
    <View style={[styles.row, { height }]}>
      {mode === 'dots' &&
        // biome-ignore lint/suspicious/noArrayIndexKey: dots never move
        Array.from({ length: count }, (_, place) => <Dot key={place} lit={place === index} />)}
      {mode === 'page' && (
        <Text style={styles.page} numberOfLines={1}>
          {t('gifts.sheet.page', { index: index + 1, count })}
        </Text>
      )}
    </View>
  );
});

function Dot({ lit }: { lit: boolean }) {
  const opacity = useFadeOn(lit, duration.fast);
  return (
    <View style={[styles.dot, styles.dark]}>
      <Animated.View style={[styles.dot, styles.light, { opacity }]} />
    </View>
  );
}

const { dot, dotGap } = gifts.sheet;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: dotGap },
  dot: { width: dot, height: dot, borderRadius: radius.pill },
  dark: { backgroundColor: colors.borderStrong },
  light: { backgroundColor: colors.text },
  page: { ...type.tag, color: colors.textMuted, fontVariant: ['tabular-nums'] },
});
