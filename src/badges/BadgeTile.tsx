import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import type { Badge } from '@/contract/badges';
import { soundUiTick } from '@/foundation/sounds';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { NewTag } from '@/foundation/ui/NewTag';
import { Press } from '@/foundation/ui/Press';
import { TouchFloor } from '@/foundation/ui/TouchFloor';
import { usePressScale } from '@/foundation/ui/usePressScale';
import { fit, radius, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { badgesScreen } from '@/tokens/screens';
import { BadgeSigil } from './BadgeSigil';
import { BadgeSteps } from './BadgeSteps';
import { isHiddenBadge } from './badgeCatalogue';
import { badgeGradeLine, badgeProgressBare, badgeProgressText, badgeTitle } from './badgeTexts';
import type { BadgeRise } from './useBadgeRises';

type Props = {
  badge: Badge;
  width: number;
  height: number;
  /** Font scale. */
  scale: number;
  onPress: (badge: Badge) => void;
  isNew?: boolean;
  rise?: BadgeRise;
};

const { tile } = badgesScreen;

/** A badge in the list: its lens, its name, and the progress to its next grade. */
export const BadgeTile = memo(function BadgeTile(props: Props) {
  return isHiddenBadge(props.badge) ? <SecretTile {...props} /> : <OpenTile {...props} />;
});

function SecretTile({ badge, width, height, scale }: Props) {
  const { t } = useTranslation();
  const many = badge.key === 'hidden';
  const label = t(many ? 'badges.secretsTile' : 'badges.hidden');
  return (
    <View
      accessible
      aria-label={many ? `${label}. ${t('badges.hidden')}` : label}
      style={[styles.tile, { width, height }]}
    >
      <TouchFloor />
      <BadgeSigil badgeKey={badge.key} context="tile" grade={0} hidden />
      {/* Three lines, because there is no strip or number below. */}
      <Name text={label} scale={scale} color={colors.textDim} lines={3} />
    </View>
  );
}

function OpenTile({ badge, width, height, scale, onPress, isNew = false, rise }: Props) {
  const { t, i18n } = useTranslation();
  const press = usePressScale(tile.pressScale);
  const title = badgeTitle(t, badge.key);
  const number = badgeProgressText(badge, i18n.language, t('common.kilometerAbbr'));
  const earned = badge.grade > 0;
  const tag = isNew && t('badges.newTag');
  return (
    <Press
      {...press.handlers}
      label={[title, badgeGradeLine(t, badge), number, tag].filter(Boolean).join(', ')}
      onPress={() => {
        soundUiTick();
        onPress(badge);
      }}
    >
      <TouchFloor />
      <Animated.View style={[styles.tile, earned && styles.earned, { width, height }, press.style]}>
        <Lens badge={badge} isNew={isNew} rise={rise} />
        <Name text={title} scale={scale} color={earned ? colors.text : colors.textMuted} />
        <View style={styles.strip}>
          <BadgeSteps badge={badge} width={width - 2 * tile.padX} position={rise?.position} />
        </View>
        {number !== null && (
          <FitText
            style={styles.number}
            fallback={badgeProgressBare(badge, i18n.language)}
            // Thousands fit only if a large font size shrinks back to the default.
            minScale={(badge.nextThreshold ?? 0) < 1000 ? undefined : fit.minScale.text / scale}
            slotStyle={styles.numberSlot}
          >
            {number}
          </FitText>
        )}
        {tag && <NewTag text={tag} />}
      </Animated.View>
    </Press>
  );
}

/** After a new grade, cross-fades from the previous lens to the current one. */
function Lens({
  badge,
  isNew,
  rise,
}: Required<Pick<Props, 'badge' | 'isNew'>> & Pick<Props, 'rise'>) {
  const { key, grade, maxGrade } = badge;
  const lens = (shownGrade: number) => (
    <BadgeSigil
      badgeKey={key}
      context="tile"
      grade={shownGrade}
      maxGrade={maxGrade}
      isNew={isNew}
    />
  );
  if (!rise) return lens(grade);
  return (
    <View>
      <Animated.View style={{ opacity: rise.fade }}>{lens(grade)}</Animated.View>
      <Animated.View style={[styles.before, { opacity: Animated.subtract(1, rise.fade) }]}>
        {lens(rise.fromGrade)}
      </Animated.View>
    </View>
  );
}

type NameProps = { text: string; scale: number; color: string; lines?: number };

function Name({ text, scale, color, lines = 2 }: NameProps) {
  const height = lines * lineHeight.caption * scale;
  return (
    <View style={[styles.name, { height }]}>
      <FitWrapText style={[styles.nameText, { color }]} lines={lines} height={height}>
        {text}
      </FitWrapText>
    </View>
  );
}

export const BadgeTilePlaceholder = memo(function BadgeTilePlaceholder(
  size: Pick<Props, 'width' | 'height'>,
) {
  return <View style={[styles.placeholder, size]} />;
});

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    paddingVertical: tile.padY,
    paddingHorizontal: tile.padX,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  earned: { boxShadow: depth.raised },
  before: StyleSheet.absoluteFill,
  name: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    marginTop: tile.nameGap,
    marginHorizontal: -space.xs,
  },
  nameText: { ...type.caption, textAlign: 'center' },
  strip: { marginTop: tile.stripGap, marginBottom: tile.numberGap },
  numberSlot: { alignSelf: 'stretch' },
  number: {
    ...type.tag,
    fontVariant: ['tabular-nums'],
    color: colors.textMuted,
    textAlign: 'center',
  },
  placeholder: { borderRadius: radius.md, backgroundColor: colors.surfaceMuted },
});
