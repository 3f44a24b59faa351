import { memo } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { longestWord, nextWrapFontSize, wrapLineBudget } from '@/foundation/fitFontSize';
import { createFitCache } from '@/foundation/rememberedFits';
import { device } from '@/platform/device/device';
import { FittedLines } from './FittedLines';
import { withWrapPoints } from './Text';
import { useFittedTextStyle } from './useFittedTextStyle';
import { type Fit, useFitting, useSlotWidth } from './useFitting';

type Props = {
  children: string;
  style: StyleProp<TextStyle>;
  /** Maximum number of lines. */
  lines: number;
  /** A lower minimum size than usual, as a fraction of the full font size. */
  minScale?: number;
  maxFontScale?: number;
  slotStyle?: StyleProp<ViewStyle>;
  /** Height of the slot, which may allow fewer lines. */
  height?: number;
};

const fits = createFitCache<Fit>();

/** A text of several lines that shrinks until it fits, without breaking a word. */
export const FitWrapText = memo(function FitWrapText(props: Props) {
  const { lines, minScale = 1, slotStyle, height } = props;
  const words = withWrapPoints(props.children);
  const [room, place] = useSlotWidth();
  const letters = useFittedTextStyle(props.style, props.maxFontScale);
  const { full } = letters;

  const lookOf = ({ size }: Fit) => {
    // In a slot of fixed height, the line height shrinks with the font size.
    const style = letters.at(size, height === undefined ? 1 : size / full);
    const line = style.lineHeight ?? size;
    const maxLines = height === undefined ? lines : wrapLineBudget(height, line, lines);
    return { style, line, maxLines };
  };

  const { fit, copies } = useFitting<Fit>({
    of: [words, lines, minScale, height, letters.face],
    room,
    fits,
    start: { size: full, done: false },
    samples: (now) => {
      if (words === '') return [];
      const { style } = lookOf(now);
      return [
        { words: longestWord(words), style },
        { words, style, width: 'place' },
      ];
    },
    next: (now, [word, text], budget) => {
      const { line, maxLines } = lookOf(now);
      const size = nextWrapFontSize({
        current: now.size,
        floor: Math.min(full * minScale, letters.least),
        wordWidth: word?.width ?? 0,
        lines: Math.round((text?.height ?? 0) / line),
        maxLines,
        budget,
        pixelRatio: device.pixelRatio(),
      });
      return size === null ? { ...now, done: true } : { size, done: false };
    },
  });

  const { style, maxLines } = lookOf(fit);
  return (
    <FittedLines style={style} lines={maxLines} slotStyle={slotStyle} place={place} copies={copies}>
      {words}
    </FittedLines>
  );
});
