import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { Entrance } from '@/reveal/Entrance';
import { duration, radius, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { guestAsks } from '@/tokens/screens';

const { icon, bodyLines } = guestAsks.preview;

/** Previews the notification of the evening walk call. Slides in as Android's notifications do. */
export function CallPreview({ time }: { time: string }) {
  const { t } = useTranslation();
  const height =
    2 * space.md + (lineHeight.body + space.xs + bodyLines * lineHeight.caption) * useFontScale();
  const name = t('auth.gateTitle');
  const words = t('softAsk.notif.previewPush');
  return (
    <Entrance
      accessible
      aria-label={`${name}, ${time}. ${words}`}
      state="playing"
      inMs={duration.base}
      rise={reveal.summaryRows.rise}
      style={[styles.card, { minHeight: height }]}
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
    </Entrance>
  );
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
