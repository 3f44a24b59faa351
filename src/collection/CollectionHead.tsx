import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { IconButton } from '@/foundation/ui/IconButton';
import { Text } from '@/foundation/ui/Text';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

type Props = {
  title: string;
  /** Closes the view that was opened within the tab. */
  onClose: (() => void) | null;
  closeLabel: string;
  total: { value: number; a11y: string } | null;
  /** The number of cards that pass the filter. */
  filtered: string | null;
};

export const CollectionHead = memo(function CollectionHead(props: Props) {
  const { title, onClose, closeLabel, total, filtered } = props;
  useScreenBackKey(() => onClose?.(), onClose !== null);
  return (
    <View style={styles.head}>
      <Heading style={styles.title} maxFontScale={albumScreen.titleMaxFontScale} numberOfLines={1}>
        {title}
      </Heading>
      {onClose ? (
        <IconButton icon="close" label={closeLabel} onPress={onClose} />
      ) : (
        <View style={styles.counts}>
          {filtered !== null && (
            <Text style={styles.filtered} numberOfLines={1}>
              {filtered}
            </Text>
          )}
          {total && (
            <Text style={styles.total} numberOfLines={1} aria-label={total.a11y}>
              {total.value}
            </Text>
          )}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: albumScreen.head.height,
    paddingHorizontal: screenGutter,
  },
  title: { ...type.display, color: colors.text, flexShrink: 1 },
  counts: { flexDirection: 'row', alignItems: 'baseline', gap: space.sm },
  filtered: { ...type.tick, color: colors.textMuted },
  total: { ...type.counter, color: colors.text },
});
