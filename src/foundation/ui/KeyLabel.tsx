import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { longestWord, nextFitFontSize } from '@/foundation/fitFontSize';
import { device } from '@/platform/device/device';
import { MeasuredCopy } from './MeasuredCopy';
import { useFontScale } from './useFontScale';

type Props = {
  children: string;
  style: StyleProp<TextStyle>;
  minScale: number;
  maxFontScale?: number;
  numberOfLines: number;
  /** What the key's face leaves for the label; 0 while it is not known. */
  room: number;
};

/**
 * A key's label that shrinks until its line, or the longest word of several lines, fits the key. It
 * takes no more room than it needs beside the icon.
 */
export function KeyLabel({
  children,
  minScale,
  maxFontScale = Number.POSITIVE_INFINITY,
  numberOfLines,
  room,
  ...props
}: Props) {
  const scale = useFontScale(maxFontScale);
  const style = StyleSheet.flatten(props.style) ?? {};
  const full = (style.fontSize ?? 0) * scale;

  const key = JSON.stringify([children, full, room]);
  const [fitted, setFitted] = useState({ key, size: full, done: false });
  const { size, done } = fitted.key === key ? fitted : { size: full, done: false };
  const look = {
    ...style,
    fontSize: size,
    lineHeight: style.lineHeight && style.lineHeight * scale,
  };

  return (
    <>
      <Text style={look} numberOfLines={numberOfLines} allowFontScaling={false}>
        {children}
      </Text>
      {room > 0 && !done && (
        <MeasuredCopy
          key={size}
          style={look}
          onLayout={({ width: measured }) => {
            const pixelRatio = device.pixelRatio();
            const step = {
              current: size,
              floor: full * minScale,
              measured,
              budget: room,
              pixelRatio,
            };
            const next = nextFitFontSize(step);
            setFitted({ key, size: next ?? size, done: next === null });
          }}
        >
          {numberOfLines > 1 ? longestWord(children) : children}
        </MeasuredCopy>
      )}
    </>
  );
}
