import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { Press } from '@/foundation/ui/Press';
import { rowPlate, rowSquare } from '@/foundation/ui/plates';
import { Text } from '@/foundation/ui/Text';
import { albumRowCover, segStrip, sticker } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { RowText } from '../RowText';
import { AlbumSegStrip } from '../SegStrip';
import { AlbumSticker } from './AlbumSticker';

type AlbumRowProps = {
  /** Passed to `onPress`. */
  id: string;
  title: string;
  caption: string;
  value: string;
  /** True if the value is text instead of a number. */
  valueIsTag?: boolean;
  /** The album's colour. Without one, the cover shows an icon. */
  ink?: string | null;
  icon?: IconName;
  closed?: boolean;
  progress?: { x: number; y: number };
  /** Colour of the progress ticks in a row without `ink`. */
  progressInk?: string;
  extras?: number;
  /** Font size shared with neighbouring rows, if one of them needs a smaller one. */
  captionSize?: number;
  onPress: (id: string) => void;
};

/** A row of the album list, also used for other collections. */
export const AlbumRow = memo(function AlbumRow(props: AlbumRowProps) {
  const { id, title, caption, value, valueIsTag = false, ink = null, closed = false } = props;
  const { icon = 'albums-outline', progress, extras = 0, onPress } = props;
  const more = extras > 0 ? `+${extras}` : '';
  const { captionSize = type.caption.fontSize } = props;
  const end = valueIsTag ? tagEnd : undefined;
  const stripInk = ink ?? props.progressInk;
  return (
    <Press
      label={[title, caption, value, more].filter(Boolean).join(', ')}
      onPress={() => onPress(id)}
      lightens
      style={styles.row}
    >
      <View style={[styles.cover, ink !== null && { backgroundColor: eraFieldColor(ink) }]}>
        {ink === null && <Icon name={icon} size={row.coverIcon} color={colors.textMuted} />}
        {ink !== null && closed && <AlbumSticker size={sticker.sizeSm} ink={ink} />}
      </View>
      <View style={styles.words}>
        <RowText style={styles.title} end={end}>
          {title}
        </RowText>
        <RowText style={{ ...styles.caption, fontSize: captionSize }} end={end}>
          {caption}
        </RowText>
        {progress && stripInk && (
          <View style={styles.strip}>
            <AlbumSegStrip x={progress.x} y={progress.y} ink={stripInk} />
          </View>
        )}
      </View>
      <View style={styles.end}>
        <Text style={valueIsTag ? styles.tag : styles.value}>{value}</Text>
        {more !== '' && <Text style={styles.extras}>{more}</Text>}
      </View>
    </Press>
  );
});

const { row } = albumScreen;
/** The "complete" label of an album is wider than a count. */
const tagEnd = 2 * albumRowCover;

const styles = StyleSheet.create({
  row: rowPlate,
  cover: {
    ...rowSquare,
    backgroundColor: colors.surfaceMuted,
  },
  words: { flex: 1 },
  title: { ...type.subtitle, color: colors.text },
  caption: { ...type.caption, color: colors.textMuted },
  strip: { height: segStrip.height, marginTop: row.lineGap },
  end: { alignItems: 'flex-end' },
  value: { ...type.counter, color: colors.text },
  tag: { ...type.tag, color: colors.textMuted },
  extras: { ...type.tag, color: colors.confirmedInk },
});
