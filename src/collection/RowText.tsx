import type { TextStyle } from 'react-native';
import { useWindowDimensions } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { albumRowCover, screenGutter } from '@/tokens/layout';
import { albumScreen } from '@/tokens/screens';

const { row } = albumScreen;
/** All of a row but its words and what stands at its end. */
const taken = 2 * screenGutter + 2 * row.padX + albumRowCover + 2 * row.gap;
const usualEnd = 48;
/** A letter's share of its size, at most. */
const generousAdvance = 0.6;
const minScale = 0.58;

type Props = {
  style: TextStyle & { fontSize: number };
  /** How wide the row's end may be. */
  end?: number;
  children: string;
};

/**
 * One line of a row, whose letters shrink where it would be cut. A short one is known to fit: to measure
 * every line would cost a long list its pace.
 */
export function RowText({ style, end = usualEnd, children }: Props) {
  const { width } = useWindowDimensions();
  const letter = style.fontSize * useFontScale() * generousAdvance;
  const isLong = children.length * letter > width - taken - end;
  return (
    <Text
      style={style}
      numberOfLines={1}
      adjustsFontSizeToFit={isLong}
      minimumFontScale={isLong ? minScale : undefined}
    >
      {children}
    </Text>
  );
}
