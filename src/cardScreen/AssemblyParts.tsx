import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { AssemblyPart } from '@/contract/card';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { PartSlotMarker } from './PartSlotMarker';
import { partName } from './partName';

/** The parts of a rare creature, found and missing, in the creature's own order. */
export const AssemblyParts = memo(function AssemblyParts({ parts }: { parts: AssemblyPart[] }) {
  const { t } = useTranslation();
  if (parts.length === 0) return null;
  const ordered = [...parts].sort((a, b) => a.index - b.index);
  return (
    <View style={styles.list}>
      {ordered.map((part) => {
        const name = partName(t, part);
        const state = t(part.resolved ? 'part.event.label' : 'part.event.pending');
        return (
          <View key={part.id} accessible aria-label={`${name}, ${state}`} style={styles.row}>
            <PartSlotMarker resolved={part.resolved} />
            <FitText
              style={[type.body, part.resolved ? styles.read : styles.pending]}
              maxLines={2}
              slotStyle={styles.name}
            >
              {name}
            </FitText>
            {!part.resolved && <Text style={styles.note}>{state}</Text>}
          </View>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  list: { gap: space.sm },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  name: { flex: 1 },
  read: { color: colors.textBody },
  pending: { color: colors.textDim },
  note: { ...type.micro, color: colors.textDim },
});
