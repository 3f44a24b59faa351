import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { PartSlotMarker } from '@/cardScreen/PartSlotMarker';
import { partName } from '@/cardScreen/partName';
import { dominantEra, dominantEraKey } from '@/cards/cardAge';
import { type CardFace, cardFace } from '@/cards/cardFace';
import { Rail } from '@/cards/DashedLine';
import type { Assembly, AssemblyPart } from '@/contract/card';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { usePressScale } from '@/foundation/ui/usePressScale';
import { fit, mapHud, partSlotSide, pressScale, radius, space, touchMin } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { assembliesScreen } from '@/tokens/screens';
import { EraStrip } from '../SegStrip';
import { AssemblyHead } from './AssemblyHead';
import { assemblyBlockHeight } from './assemblyRules';

type Props = {
  assembly: Assembly;
  /**
   * Distance and direction to where its first part was found. Null if the player's position is
   * unknown.
   */
  distance: string | null;
  direction: string | null;
  onShowOnMap: (assembly: Assembly) => void;
};

/** An unfinished rare creature: the parts found so far, and where to find the others. */
export const AssemblyBlock = memo(function AssemblyBlock(props: Props) {
  const { assembly, distance, direction, onShowOnMap } = props;
  const { t } = useTranslation();
  const press = usePressScale(pressScale);
  const { partsResolved, partsRequired } = assembly;
  const face = cardFace(assembly);
  const parts = [...assembly.parts].sort((a, b) => a.index - b.index);
  const progress = `${partsResolved}/${partsRequired}`;
  const spoken = [
    t('celebrate.find.partName'),
    `${progress} ${t('assemblies.partsLabel')}`,
    ...(distance && direction ? [`${distance} ${direction}`] : []),
    t('assemblies.onMap'),
  ];
  return (
    <Press
      {...press.handlers}
      label={spoken.join(', ')}
      onPress={() => onShowOnMap(assembly)}
      style={styles.press}
    >
      <Animated.View
        style={[styles.block, { height: assemblyBlockHeight(partsRequired) }, press.style]}
      >
        <Rail dashed={face.kind !== 'CONFIRMED'} width={block.rail} style={styles.rail} />
        <AssemblyHead assembly={assembly} face={face} />
        <View style={styles.bar}>
          <View style={styles.strip}>
            <EraStrip inks={parts.map(({ resolved }) => (resolved ? inkOf(face) : null))} />
          </View>
          <Text style={styles.progress}>{progress}</Text>
        </View>
        <View style={styles.plan}>
          {parts.map((part) => (
            <PartCell key={part.id} part={part} />
          ))}
        </View>
        <Foot distance={distance} direction={direction} />
      </Animated.View>
    </Press>
  );
});

/** The colour of the era in which the creature lived. */
const inkOf = ({ age }: CardFace): string =>
  dominantEraKey(age) ? dominantEra(age).ink : colors.text;

function PartCell({ part }: { part: AssemblyPart }) {
  const { t } = useTranslation();
  return (
    <View style={styles.part}>
      <PartSlotMarker resolved={part.resolved} />
      <FitText
        style={[styles.partName, part.resolved && styles.partRead]}
        minScale={fit.minScale.chip}
        slotStyle={styles.partSlot}
      >
        {partName(t, part)}
      </FitText>
    </View>
  );
}

function Foot({ distance, direction }: Pick<Props, 'distance' | 'direction'>) {
  const { t } = useTranslation();
  // At a large font size they do not fit on one line.
  const stacked = useFontScale() > 1;
  return (
    <View style={styles.foot}>
      <View style={[styles.place, stacked && styles.stacked]}>
        <FitText
          style={[styles.distance, distance === null && styles.unknown]}
          slotStyle={stacked ? undefined : styles.shrinks}
        >
          {distance ?? t('card.noValue')}
        </FitText>
        {direction && (
          <Text style={styles.direction} numberOfLines={1}>
            {stacked ? direction : `· ${direction}`}
          </Text>
        )}
      </View>
      <View style={styles.onMap}>
        <Icon name="map-outline" size={block.chipIcon} color={colors.text} />
        <Text style={styles.onMapText}>{t('assemblies.onMap')}</Text>
      </View>
    </View>
  );
}

const { block } = assembliesScreen;

const styles = StyleSheet.create({
  press: { justifyContent: 'flex-start' },
  block: {
    padding: block.pad,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
    overflow: 'hidden',
  },
  rail: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  partSlot: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: lineHeight.tag,
    marginTop: block.barGap,
    gap: space.sm,
  },
  strip: { flex: 1 },
  progress: { ...type.tag, fontVariant: ['tabular-nums'], color: colors.text },
  plan: { flexDirection: 'row', flexWrap: 'wrap', marginTop: block.planGap, rowGap: space.sm },
  part: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '50%',
    height: partSlotSide,
    gap: space.sm,
    paddingRight: space.sm,
  },
  partName: { ...type.caption, color: colors.textDim },
  partRead: { color: colors.textBody },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    height: touchMin,
    marginTop: block.footGap,
    gap: space.sm,
  },
  place: { flex: 1, flexDirection: 'row', alignItems: 'center', columnGap: space.xs },
  stacked: { flexDirection: 'column', alignItems: 'stretch', justifyContent: 'center' },
  shrinks: { flexShrink: 1 },
  distance: { ...type.bodyStrong, color: colors.text },
  direction: { ...type.caption, color: colors.textMuted },
  unknown: { color: colors.noDataInk },
  onMap: {
    flexDirection: 'row',
    alignItems: 'center',
    height: mapHud.chipHeight,
    gap: space.xs,
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
  onMapText: { ...type.tag, color: colors.text },
});
