import { StyleSheet, View } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { rowPlate, rowSquare } from '@/foundation/ui/plates';
import { Text } from '@/foundation/ui/Text';
import { fit, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { RowText } from '../RowText';
import type { PlaceRowContent } from './placeRowContent';

type Props = PlaceRowContent & { cardId: string; onPress: (cardId: string) => void };

/** A place that the player has read completely. */
export function PlaceRow(props: Props) {
  const { cardId, ink, headline, named, meta, findsCount, findsUnit, coords, date, onPress } =
    props;
  const finds = findsUnit && `${findsCount} ${findsUnit}`;
  return (
    <Press
      label={[headline, meta, date, finds].filter(Boolean).join(', ')}
      onPress={() => onPress(cardId)}
      lightens
      style={styles.row}
    >
      <View style={[styles.cover, { backgroundColor: eraFieldColor(ink) }]}>
        <Icon name="location" size={row.coverIcon} color={colors.plateKnockout} />
      </View>
      <View style={styles.words}>
        <RowText style={named ? styles.headline : styles.unnamed}>{headline}</RowText>
        <RowText style={styles.meta}>{meta}</RowText>
        <View style={styles.foot}>
          <Text style={styles.date} numberOfLines={1}>
            {date}
          </Text>
          {coords && (
            <FitText
              style={styles.coords}
              slotStyle={styles.coordsSlot}
              minScale={fit.minScale.chip}
              // Shows nothing if it does not fit. The place's card has the coordinates, too.
              fallback=" "
            >
              {coords}
            </FitText>
          )}
        </View>
      </View>
      {findsCount !== null && (
        <View style={styles.finds}>
          <Text style={styles.count} numberOfLines={1}>
            {findsCount}
          </Text>
          <Text style={styles.unit} numberOfLines={1}>
            {findsUnit}
          </Text>
        </View>
      )}
    </Press>
  );
}

const { row } = albumScreen;

const styles = StyleSheet.create({
  row: rowPlate,
  cover: rowSquare,
  words: { flex: 1 },
  headline: { ...type.subtitle, color: colors.text },
  unnamed: { ...type.subtitle, color: colors.textMuted },
  meta: { ...type.caption, color: colors.textMuted },
  foot: { flexDirection: 'row', alignItems: 'baseline', gap: space.sm },
  date: {
    ...type.caption,
    color: colors.textDim,
    fontVariant: ['tabular-nums'],
    flexShrink: 0,
  },
  coords: { ...type.readoutSm, color: colors.textDim },
  coordsSlot: { flex: 1 },
  finds: { alignItems: 'flex-end' },
  count: { ...type.counter, color: colors.text, minHeight: lineHeight.counter },
  unit: { ...type.tab, color: colors.textMuted },
});
