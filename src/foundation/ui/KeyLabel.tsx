import { type StyleProp, Text, type TextStyle } from 'react-native';
import { longestWord, nextFitFontSize } from '@/foundation/fitFontSize';
import { device } from '@/platform/device/device';
import { wholeWords } from './balancedLines';
import { FitWrapText } from './FitWrapText';
import { useSharedFontSize } from './SharedFontSize';
import { useFittedTextStyle } from './useFittedTextStyle';
import { type Fit, lineWidth, type Place, useFitting } from './useFitting';

type Props = {
  children: string;
  style: StyleProp<TextStyle>;
  minScale: number;
  maxFontScale?: number;
  numberOfLines: number;
  /** `room` is the button's content width, `taken` the part that the icon uses. */
  room: Place;
  taken: number;
  height: number;
};

/** Labels are never truncated: if nothing else fits, use two small lines. */
const lastResort = { lines: 2, minScale: 0.5 };

type LabelFit = Fit & { tooLong: boolean };

/**
 * A button's label that shrinks to fit, and then wraps to a second line. It is only as wide as its
 * text, so that the icon stays beside it.
 */
export function KeyLabel(props: Props) {
  const { children, minScale, maxFontScale, numberOfLines, room, taken, height } = props;
  const letters = useFittedTextStyle(props.style, maxFontScale);
  const { full } = letters;

  const { fit, copies } = useFitting<LabelFit>({
    of: [children, minScale, numberOfLines, taken, letters.face],
    room,
    start: { size: full, done: false, tooLong: false },
    samples: ({ size }) => [
      { words: numberOfLines > 1 ? longestWord(children) : children, style: letters.at(size) },
    ],
    next: (now, [copy], width) => {
      const measured = lineWidth(copy);
      const budget = width - taken;
      const step = { current: now.size, floor: full * minScale, measured, budget };
      const size = nextFitFontSize({ ...step, pixelRatio: device.pixelRatio() });
      if (size !== null) return { ...now, size };
      return { ...now, done: true, tooLong: measured > budget };
    },
  });
  const shared = useSharedFontSize(full, fit.done && !fit.tooLong ? fit.size : null);

  return (
    <>
      {fit.tooLong ? (
        <FitWrapText
          {...lastResort}
          style={props.style}
          maxFontScale={maxFontScale}
          height={height}
          slotStyle={{ width: room.width - taken }}
        >
          {children}
        </FitWrapText>
      ) : (
        <Text
          {...wholeWords}
          style={letters.at(Math.min(fit.size, shared))}
          numberOfLines={numberOfLines}
          allowFontScaling={false}
        >
          {children}
        </Text>
      )}
      {copies}
    </>
  );
}
