import type { TextStyle } from 'react-native';
import { useWindowDimensions } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { albumRowCover, screenGutter } from '@/tokens/layout';
import { albumScreen } from '@/tokens/screens';

const { row } = albumScreen;
/** All of a row but its words and what stands at its end. */
const taken = 2 * screenGutter + 2 * row.padX + albumRowCover + 2 * row.gap;
const usualEnd = 48;
/** A letter's share of its size: on average, and at most. */
const usualAdvance = 0.5;
const generousAdvance = 0.6;
const minScale = 0.58;
/** The width of a letter or digit at a row's end. */
const valueAdvance = 8.5;

/** A text, and what stands at the row's end. */
type Line = { text: string; value: string };

/** The letter size at which about all of these lines fit their rows: neighbours look alike. */
export function useRowSize(fontSize: number, lines: readonly Line[]): number {
  const { width } = useWindowDimensions();
  const scale = useFontScale();
  const shares = lines.map(
    ({ text, value }) =>
      (width - taken - value.length * valueAdvance * scale) /
      (text.length * fontSize * scale * usualAdvance),
  );
  return fontSize * Math.max(minScale, Math.min(1, ...shares));
}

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
  return isLong ? (
    <FitText style={style} minScale={minScale}>
      {children}
    </FitText>
  ) : (
    <Text style={style} numberOfLines={1}>
      {children}
    </Text>
  );
}
