import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { animateTo, fadeTo, play } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { duration, radius, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { guestAsks } from '@/tokens/screens';

const { icon, bodyLines } = guestAsks.preview;

/** Previews the notification of the evening walk call. */
export function CallPreview({ time }: { time: string }) {
  const { t } = useTranslation();
  const height =
    2 * space.md + (lineHeight.body + space.xs + bodyLines * lineHeight.caption) * useFontScale();
  const name = t('auth.gateTitle');
  const words = t('softAsk.notif.previewPush');
  return (
    <Animated.View
      accessible
      aria-label={`${name}, ${time}. ${words}`}
      style={[styles.card, { minHeight: height }, useRise()]}
    >
      <Image source={require('@assets/images/mark.png')} style={styles.icon} />
      <View style={styles.words}>
        <View style={styles.head}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <Text style={styles.time} numberOfLines={1}>
            {time}
          </Text>
        </View>
        <Text style={styles.push} numberOfLines={bodyLines}>
          {words}
        </Text>
      </View>
    </Animated.View>
  );
}

/** Slides in as Android's notifications do. */
function useRise() {
  const [opacity] = useState(() => new Animated.Value(0));
  const [rise] = useState(() => new Animated.Value(reveal.summaryRows.rise));
  useEffect(() => {
    const run = Animated.parallel([
      fadeTo(opacity, 1, duration.base),
      animateTo(rise, { delay: 0, dur: duration.base }, { toValue: 0 }),
    ]);
    return play(run);
  }, [opacity, rise]);
  return { opacity, transform: [{ translateY: rise }] };
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    marginTop: space.lg,
    padding: space.md,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  icon: { width: icon, height: icon, borderRadius: icon / 2 },
  words: { flex: 1, gap: space.xs },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: space.sm },
  name: { ...type.bodyStrong, flexShrink: 1, color: colors.text },
  time: { ...type.caption, color: colors.textMuted, fontVariant: ['tabular-nums'] },
  push: { ...type.caption, color: colors.textBody },
});
