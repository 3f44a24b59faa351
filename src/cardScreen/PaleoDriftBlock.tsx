import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  paleoEndMarkSize,
  paleoFieldSize,
  paleoNorthTickLength,
  paleoOriginDotSize,
  paleoRayLength,
} from '@/cards/cardMeasures';
import { DashedLine } from '@/cards/DashedLine';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { Text } from '@/foundation/ui/Text';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { CardPlate } from './CardPlate';
import type { PaleoReading } from './paleoReading';

type Props = {
  title: string;
  titleGlossaryKey: GlossaryTerm;
  /** Null if it cannot be calculated. `emptyText` then gives the reason. */
  reading: PaleoReading | null;
  notes: readonly string[];
  modelText: string | null;
  emptyText: string | null;
  northLabel: string;
};

/** Where the ground of a place was when the rock formed. */
export const PaleoDriftBlock = memo(function PaleoDriftBlock(props: Props) {
  const { title, titleGlossaryKey, reading, notes, modelText, emptyText, northLabel } = props;
  return (
    <CardPlate title={title} titleGlossaryKey={titleGlossaryKey} rail="dashed">
      <PaleoDriftField reading={reading} northLabel={northLabel} />
      {reading ? (
        <View>
          <Text style={styles.line}>
            {reading.line.before}
            <Text style={styles.value}>{reading.line.value}</Text>
            {reading.line.after}
          </Text>
          <Text style={styles.age}>{reading.ageText}</Text>
          {notes.map((note) => (
            <Text key={note} style={styles.note}>
              {note}
            </Text>
          ))}
          {modelText && <Text style={styles.model}>{modelText}</Text>}
        </View>
      ) : (
        emptyText && <Text style={styles.empty}>{emptyText}</Text>
      )}
    </CardPlate>
  );
});

type PaleoDriftFieldProps = { reading: PaleoReading | null; northLabel: string };

/** A small compass that points from today's location to the ancient one. */
const PaleoDriftField = ({ reading, northLabel }: PaleoDriftFieldProps) => (
  <View style={styles.field} aria-hidden>
    <View style={styles.north} />
    <Text fixed style={styles.northLabel}>
      {northLabel}
    </Text>
    {reading && <View style={styles.origin} />}
    {reading && reading.bearingDeg !== null && (
      // At 0° of rotation the arm points east.
      <View style={[styles.arm, { transform: [{ rotate: `${reading.bearingDeg - 90}deg` }] }]}>
        <View style={styles.ray}>
          <DashedLine color={colors.inferredInk} />
        </View>
        <View style={styles.end}>
          <View style={reading.deepTime ? styles.bar : styles.ring} />
        </View>
      </View>
    )}
  </View>
);

const middle = paleoFieldSize / 2 - stroke.hair;
const half = paleoRayLength + paleoEndMarkSize / 2;

const styles = StyleSheet.create({
  line: { ...type.body, lineHeight: lineHeight.readoutLg, color: colors.textBody },
  value: { ...type.readoutLg, color: colors.text },
  age: { ...type.micro, marginTop: space.sm, color: colors.textMuted },
  note: { ...type.caption, marginTop: space.xs, color: colors.textDim },
  model: { ...type.attribution, marginTop: space.xs, color: colors.textDim },
  empty: { ...type.caption, color: colors.textDim },
  field: {
    width: paleoFieldSize,
    height: paleoFieldSize,
    borderRadius: radius.sm,
    borderWidth: stroke.hair,
    borderColor: colors.hairline,
    backgroundColor: colors.plate,
  },
  north: {
    position: 'absolute',
    top: 0,
    left: middle - stroke.base / 2,
    width: stroke.base,
    height: paleoNorthTickLength,
    backgroundColor: colors.textDim,
  },
  northLabel: {
    ...type.tick,
    position: 'absolute',
    top: 0,
    left: middle + space.xs,
    color: colors.textDim,
  },
  origin: {
    position: 'absolute',
    top: middle - paleoOriginDotSize / 2,
    left: middle - paleoOriginDotSize / 2,
    width: paleoOriginDotSize,
    height: paleoOriginDotSize,
    borderRadius: paleoOriginDotSize / 2,
    backgroundColor: colors.text,
  },
  arm: {
    position: 'absolute',
    top: middle - paleoEndMarkSize / 2,
    left: middle - half,
    width: 2 * half,
    height: paleoEndMarkSize,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: half,
  },
  ray: { flex: 1 },
  end: { width: paleoEndMarkSize, alignItems: 'center' },
  bar: { width: stroke.strong, height: paleoEndMarkSize, backgroundColor: colors.inferredInk },
  ring: {
    width: paleoEndMarkSize,
    height: paleoEndMarkSize,
    borderRadius: paleoEndMarkSize / 2,
    borderWidth: stroke.base,
    borderColor: colors.inferredInk,
  },
});
