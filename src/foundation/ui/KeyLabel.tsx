import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { longestWord, nextFitFontSize } from '@/foundation/fitFontSize';
import { device } from '@/platform/device/device';
import { FitWrapText } from './FitWrapText';
import { MeasuredCopy } from './MeasuredCopy';
import { useSameLetters } from './SameLetters';
import { useFontScale } from './useFontScale';

type Props = {
  children: string;
  style: StyleProp<TextStyle>;
  minScale: number;
  maxFontScale?: number;
  numberOfLines: number;
  /** What the key's face leaves for the label; the width is 0 while it is not known. */
  room: { width: number; height: number };
};

/** A label is never cut, so two small lines are the last resort. */
const lastResort = { lines: 2, minScale: 0.5 };

/**
 * A key's label that shrinks until its line, or the longest word of several lines, fits the key, and then
 * takes a second line. It takes no more room than it needs beside the icon.
 */
export function KeyLabel(props: Props) {
  const { children, minScale, maxFontScale, numberOfLines, room } = props;
  const scale = useFontScale(maxFontScale);
  const style = StyleSheet.flatten(props.style) ?? {};
  const full = (style.fontSize ?? 0) * scale;

  const key = JSON.stringify([children, full, room.width]);
  const start = { key, size: full, done: false, tooLong: false };
  const [latest, setFitted] = useState(start);
  const { size, done, tooLong } = latest.key === key ? latest : start;
  const lookOf = (fontSize: number): TextStyle => ({
    ...style,
    fontSize,
    lineHeight: style.lineHeight && style.lineHeight * scale,
  });
  const shared = useSameLetters(full, done && !tooLong ? size : null);

  const onMeasured = (measured: number) => {
    const step = { current: size, floor: full * minScale, measured, budget: room.width };
    const next = nextFitFontSize({ ...step, pixelRatio: device.pixelRatio() });
    const done = next === null;
    setFitted({ key, size: next ?? size, done, tooLong: done && measured > room.width });
  };

  if (tooLong) {
    return (
      <FitWrapText
        {...lastResort}
        style={style}
        maxFontScale={maxFontScale}
        height={room.height}
        slotStyle={{ width: room.width }}
      >
        {children}
      </FitWrapText>
    );
  }
  return (
    <>
      <Text
        style={lookOf(Math.min(size, shared))}
        numberOfLines={numberOfLines}
        allowFontScaling={false}
      >
        {children}
      </Text>
      {room.width > 0 && !done && (
        <MeasuredCopy key={size} style={lookOf(size)} onLayout={({ width }) => onMeasured(width)}>
          {numberOfLines > 1 ? longestWord(children) : children}
        </MeasuredCopy>
      )}
    </>
  );
}
