import type { TextStyle } from 'react-native';
import { useWindowDimensions } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { albumRowCover, screenGutter } from '@/tokens/layout';
import { albumScreen } from '@/tokens/screens';

const { row } = albumScreen;
/** Width of a row without its text and the value at its end. */
const taken = 2 * screenGutter + 2 * row.padX + albumRowCover + 2 * row.gap;
const usualEnd = 48;
/** Width of a character as a fraction of the font size: average and upper estimate. */
const usualAdvance = 0.5;
const generousAdvance = 0.6;
const minScale = 0.58;
/** Width of a character of the value. */
const valueAdvance = 8.5;

/** A text, and the value at the row's end. */
type Line = { text: string; value: string };

/** A font size at which nearly all of these lines fit, so that neighbouring rows look alike. */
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
  /** Width of the value at the row's end, at the usual font size. */
  end?: number;
  children: string;
};

/**
 * One line of a row, which shrinks if it would be truncated. Only long texts are measured, because
 * measuring every line slows down long lists.
 */
export function RowText({ style, end = usualEnd, children }: Props) {
  const { width } = useWindowDimensions();
  const scale = useFontScale();
  const letter = style.fontSize * scale * generousAdvance;
  const isLong = children.length * letter > width - taken - end * scale;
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
