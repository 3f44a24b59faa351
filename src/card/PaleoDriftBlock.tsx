import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { CardPlate } from './CardPlate';
import { PaleoDriftField } from './PaleoDriftField';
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

const styles = StyleSheet.create({
  line: { ...type.body, lineHeight: lineHeight.readoutLg, color: colors.textBody },
  value: { ...type.readoutLg, color: colors.text },
  age: { ...type.micro, marginTop: space.sm, color: colors.textMuted },
  note: { ...type.caption, marginTop: space.xs, color: colors.textDim },
  model: { ...type.attribution, marginTop: space.xs, color: colors.textDim },
  empty: { ...type.caption, color: colors.textDim },
});
