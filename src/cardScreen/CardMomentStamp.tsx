import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { BadgeGlyphIcon } from '@/badges/BadgeGlyphIcon';
import type { FindMoment } from '@/contract/card';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { optionalLabel } from '@/i18n/optionalLabel';
import { cardMomentStamp, radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** Each special moment uses the icon of its badge. */
const badgeKeys: Partial<Record<FindMoment, string>> = {
  lowTide: 'lowTide',
  snow: 'snow',
  fog: 'fog',
  rain: 'rainScan',
  frost: 'frost',
};

/** Marks a find made at a special moment, such as low tide. */
export const CardMomentStamp = memo(function CardMomentStamp({ moment }: { moment: FindMoment }) {
  const { t } = useTranslation();
  const line = optionalLabel(t, `weatherStamp.line.${moment}`);
  const detail = optionalLabel(t, `weatherStamp.detail.${moment}`);
  if (!line) return null;
  return (
    <View accessible aria-label={detail ? `${line}. ${detail}` : line} style={styles.stamp}>
      <BadgeGlyphIcon
        badgeKey={badgeKeys[moment] ?? ''}
        size={cardMomentStamp.icon}
        color={colors.textBody}
      />
      <FitWrapText style={styles.line} slotStyle={styles.words} maxFontScale={1} lines={3}>
        {line}
      </FitWrapText>
    </View>
  );
});

const { height, maxWidthRatio, rotateDeg } = cardMomentStamp;

const styles = StyleSheet.create({
  stamp: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    minHeight: height,
    maxWidth: `${100 * maxWidthRatio}%`,
    paddingHorizontal: space.sm,
    paddingVertical: space.xs / 2,
    borderWidth: stroke.strong,
    borderColor: colors.textBody,
    borderRadius: radius.sm,
    transform: [{ rotate: `${rotateDeg}deg` }],
  },
  words: { flexShrink: 1 },
  line: { ...type.tag, color: colors.textBody },
});
