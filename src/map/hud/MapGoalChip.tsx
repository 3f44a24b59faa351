import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { useCoachTarget } from '@/coach/useCoachTarget';
import type { WhereToLookTarget } from '@/contract/whereToLook';
import { soundUiTick } from '@/foundation/sounds';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { useTaxonSilhouette } from '@/goal/whereToLookQuery';
import { openWhereToLook } from '@/goal/whereToLookStore';
import { mapHud, radius } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';
import { useFrozen } from '../explore/useFrozenDuringScan';
import { GoalFigure } from '../goal/GoalFigure';
import { useHudHint } from './hudHintStore';
import { goalTagShift } from './rowGeometry';

const { side, ring, figure, fallbackIcon, tag } = homeCall.goal;

type Props = {
  target: WhereToLookTarget | null;
  /** The target, or the last one while it fades out. */
  shown: WhereToLookTarget | null;
  opacity: Animated.Value;
  /** The width of the whole row. */
  field: number;
};

/** The silhouette of the player's goal. A tap shows where it may be found. */
export const MapGoalChip = memo(function MapGoalChip(props: Props) {
  const { target, shown, opacity, field } = props;
  const { t } = useTranslation();
  const silhouette = useFrozen(useTaxonSilhouette(target?.taxonId ?? null), !target);
  const [chipX, setChipX] = useState(0);
  const coach = useCoachTarget('walk', target !== null);
  if (!shown) return null;
  const { taxonId, suggested } = shown;
  return (
    <Animated.View
      ref={coach.ref}
      aria-hidden={!target}
      style={[{ opacity }, !target && styles.leaving]}
      onLayout={({ nativeEvent }) => {
        setChipX(nativeEvent.layout.x);
        coach.onLayout();
      }}
    >
      <Press
        label={t(suggested ? 'whereToLook.suggestedA11y' : 'whereToLook.goalChip')}
        drawnHeight={side}
        drawnWidth={side}
        onPress={() => {
          soundUiTick();
          coach.done();
          openWhereToLook(taxonId);
        }}
      >
        <View style={styles.chip}>
          <GoalFigure silhouette={silhouette} side={figure} icon={fallbackIcon} />
        </View>
      </Press>
      <SuggestedTag suggested={suggested} field={field} chipX={chipX} />
    </Animated.View>
  );
});

type TagProps = { suggested: boolean; field: number; chipX: number };

/** Marks a goal that the game suggests, as opposed to one that the player has chosen. */
function SuggestedTag({ suggested, field, chipX }: TagProps) {
  const { t } = useTranslation();
  const [width, setWidth] = useState(0);
  const covered = useHudHint(({ open }) => open === 'weather');
  const { shown, opacity } = useFadingContent((suggested && !covered) || null);
  if (!shown) return null;
  const shift = goalTagShift({ field, chipX, chipSide: side, tag: width });
  return (
    <Animated.View aria-hidden style={[styles.tagPlace, { opacity }]}>
      <View
        style={[styles.tag, { opacity: width > 0 ? 1 : 0, transform: [{ translateX: shift }] }]}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        <Text fixed numberOfLines={1} style={styles.tagText}>
          {t('whereToLook.suggestedTag')}
        </Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  leaving: { pointerEvents: 'none' },
  chip: {
    width: side,
    height: side,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    borderWidth: ring,
    borderColor: colors.action,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  tagPlace: {
    position: 'absolute',
    top: mapHud.chipHeight + tag.gap,
    left: -side,
    right: -side,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  tag: {
    height: tag.height,
    justifyContent: 'center',
    paddingHorizontal: tag.padX,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
  tagText: { ...type.micro, color: colors.textBody },
});
