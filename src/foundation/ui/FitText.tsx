import { memo, useRef } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { nextFitFontSize, wrappedShare } from '@/foundation/fitFontSize';
import { createFitCache } from '@/foundation/rememberedFits';
import { device } from '@/platform/device/device';
import { fit as limits } from '@/tokens/layout';
import { FittedLines } from './FittedLines';
import { useSharedFontSize } from './SharedFontSize';
import { useFittedTextStyle } from './useFittedTextStyle';
import { type Fit, lineWidth, useFitting, useSlotWidth } from './useFitting';

type Props = {
  children: string;
  /** Needs a font size. The line height does not shrink with the text. */
  style: StyleProp<TextStyle>;
  /**
   * Minimum size, as a fraction of the full font size. Only a text that would be cut off shrinks
   * further.
   */
  minScale?: number;
  /** The largest font scale that is applied. */
  maxFontScale?: number;
  slotStyle?: StyleProp<ViewStyle>;
  /** A shorter text, used if the full one does not fit at the minimum size. */
  fallback?: string;
  /** Number of lines to wrap to if nothing else fits. */
  maxLines?: number;
};

type LineFit = Fit & { alt: boolean; overflow: boolean };
const fits = createFitCache<LineFit>();

/**
 * A single line that shrinks to fit its slot. Inside `SharedFontSize`, its neighbours shrink with
 * it.
 */
export const FitText = memo(function FitText(props: Props) {
  const { children, minScale = limits.minScale.text, slotStyle, fallback, maxLines } = props;
  const [room, place] = useSlotWidth();
  const letters = useFittedTextStyle(props.style, props.maxFontScale);
  const { full } = letters;
  const start: LineFit = { size: full, done: false, alt: false, overflow: false };
  const wordsOf = ({ alt }: LineFit) => (alt && fallback) || children;

  const { fit, copies } = useFitting<LineFit>({
    of: [children, fallback, minScale, maxLines, letters.face],
    room,
    fits,
    start,
    samples: (now) =>
      children === '' ? [] : [{ words: wordsOf(now), style: letters.at(now.size) }],
    next: (now, [copy], budget) => {
      const measured = lineWidth(copy);
      const { size } = now;
      const step = { current: size, measured, budget, pixelRatio: device.pixelRatio() };
      const next = nextFitFontSize({ ...step, floor: full * minScale });
      if (next !== null) return { ...now, size: next };
      const overflow = measured > budget;
      if (overflow && fallback && !now.alt) return { ...start, alt: true };
      const wraps = overflow && maxLines !== undefined && maxLines > 1;
      const last = wraps ? null : nextFitFontSize({ ...step, floor: letters.least });
      if (last !== null) return { ...now, size: last };
      const share = wraps ? wrappedShare({ words: wordsOf(now), measured, budget, maxLines }) : 1;
      return { ...now, size: size * share, done: true, overflow };
    },
  });
  const shared = useSharedFontSize(full, fit.done ? fit.size : null);

  // Until the new size is known, keep the last one. Rendering the sizes in between would change the
  // width of a slot that is as wide as its text, and restart the search.
  const face = String(letters.face);
  const settled = useRef<{ children: string; face: string; fit: LineFit } | null>(null);
  if (fit.done) settled.current = { children, face, fit };
  const last = settled.current;
  const shown = last?.children === children && last.face === face ? last.fit : start;
  const lines = shown.overflow && maxLines ? maxLines : 1;
  return (
    <FittedLines
      // Several lines must fit a slot made for one, so their line height shrinks too.
      style={letters.at(Math.min(shown.size, shared), lines > 1 ? shown.size / full : 1)}
      lines={lines}
      slotStyle={slotStyle}
      place={place}
      copies={copies}
    >
      {wordsOf(shown)}
    </FittedLines>
  );
});
