import { Fragment, memo, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { longestWord, nextWrapFontSize, wrapLineBudget } from '@/foundation/fitFontSize';
import { rememberFits } from '@/foundation/rememberedFits';
import { device } from '@/platform/device/device';
import { evenLines, evenLinesStyle } from './evenLines';
import { MeasuredCopy } from './MeasuredCopy';
import { withUnits } from './Text';
import { useFontScale } from './useFontScale';

type Props = {
  children: string;
  style: StyleProp<TextStyle>;
  /** The most lines allowed. */
  lines: number;
  /** The floor, as a share of the full size. */
  minScale: number;
  maxFontScale?: number;
  slotStyle?: StyleProp<ViewStyle>;
  /** The slot's height, which may allow fewer lines. */
  height?: number;
};

type Fitting = {
  key: string;
  size: number;
  done: boolean;
  /** What the copies of this size have told so far. */
  wordWidth?: number;
  textHeight?: number;
};

const fits = rememberFits<Fitting>();

/** A text of several lines that shrinks until its longest word and its lines fit. */
export const FitWrapText = memo(function FitWrapText(props: Props) {
  const { lines, minScale, maxFontScale, slotStyle, height } = props;
  const children = withUnits(props.children);
  const [budget, setBudget] = useState(0);
  const scale = useFontScale(maxFontScale);
  const style = StyleSheet.flatten(props.style) ?? {};
  const full = (style.fontSize ?? 0) * scale;

  const { fontFamily, fontWeight, letterSpacing, lineHeight } = style;
  const face = [fontFamily, fontWeight, letterSpacing, lineHeight];
  const key = JSON.stringify([children, lines, full, minScale, budget, height, face]);
  const start = { key, size: full, done: false };
  const [latest, setFitting] = useState<Fitting>(start);
  const { size, done } = latest.key === key ? latest : (fits.of(key) ?? start);

  // In a slot of fixed height the lines shrink with the letters.
  const scaledLine = lineHeight && lineHeight * scale;
  const line = scaledLine && height !== undefined ? (scaledLine * size) / full : scaledLine;
  const maxLines = height === undefined ? lines : wrapLineBudget(height, line ?? size, lines);
  const look: TextStyle = { ...style, fontSize: size, lineHeight: line };

  const onMeasured = (found: Pick<Fitting, 'wordWidth' | 'textHeight'>) =>
    setFitting((before) => {
      const fitting = {
        ...(before.key === key && before.size === size ? before : start),
        ...found,
      };
      const { wordWidth, textHeight } = fitting;
      if (wordWidth === undefined || textHeight === undefined) return { ...fitting, size };
      const next = nextWrapFontSize({
        current: size,
        floor: full * minScale,
        wordWidth,
        lines: Math.round(textHeight / (line ?? size)),
        maxLines,
        budget,
        pixelRatio: device.pixelRatio(),
      });
      if (next !== null) return { key, size: next, done: false };
      const fitted = { key, size, done: true };
      fits.add(key, fitted);
      return fitted;
    });

  return (
    <View
      style={[styles.slot, slotStyle]}
      onLayout={({ nativeEvent }) => setBudget(nativeEvent.layout.width)}
    >
      <Text
        {...evenLines}
        allowFontScaling={false}
        numberOfLines={maxLines}
        style={[evenLinesStyle, look, styles.text]}
      >
        {children}
      </Text>
      {budget > 0 && children !== '' && !done && (
        // A new text has copies of its own: one that turns out as large as the last would not tell its size.
        <Fragment key={key}>
          <MeasuredCopy
            key={`word${size}`}
            style={look}
            onLayout={({ width }) => onMeasured({ wordWidth: width })}
          >
            {longestWord(children)}
          </MeasuredCopy>
          <MeasuredCopy
            key={`text${size}`}
            style={look}
            width={budget}
            onLayout={(text) => onMeasured({ textHeight: text.height })}
          >
            {children}
          </MeasuredCopy>
        </Fragment>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  slot: { flexDirection: 'row' },
  text: { flex: 1 },
});
