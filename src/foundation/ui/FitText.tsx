import { memo, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { nextFitFontSize, wrappedShare } from '@/foundation/fitFontSize';
import { rememberFits } from '@/foundation/rememberedFits';
import { device } from '@/platform/device/device';
import { evenLines, evenLinesStyle } from './evenLines';
import { MeasuredCopy } from './MeasuredCopy';
import { measureRounding } from './measureRounding';
import { useSameLetters } from './SameLetters';
import { useFontScale } from './useFontScale';

type Props = {
  children: string;
  /** With a font size; the line height stays while the text shrinks. */
  style: StyleProp<TextStyle>;
  /** The floor, as a share of the full size. */
  minScale: number;
  /** The phone's text size is followed up to this. */
  maxFontScale?: number;
  slotStyle?: StyleProp<ViewStyle>;
  /** A shorter text for when even the floor is too wide. */
  fallback?: string;
  /** Lines allowed when nothing else helps. */
  maxLines?: number;
};

/** A slot that is only as wide as its text fits it, however both are calculated. */
const tolerance = 0.01;

type Fitting = { key: string; size: number; done: boolean; alt: boolean; overflow: boolean };

const fits = rememberFits<Fitting>();

/** One line that shrinks until it fits its slot, together with those beside it within `SameLetters`. */
export const FitText = memo(function FitText(props: Props) {
  const { children, minScale, maxFontScale, slotStyle, fallback, maxLines } = props;
  const [budget, setBudget] = useState(0);
  const scale = useFontScale(maxFontScale);
  const style = StyleSheet.flatten(props.style) ?? {};
  const full = (style.fontSize ?? 0) * scale;

  const { fontFamily, fontWeight, letterSpacing } = style;
  const face = [fontFamily, fontWeight, letterSpacing];
  const key = JSON.stringify([children, fallback, full, minScale, budget, face]);
  const start = { key, size: full, done: false, alt: false, overflow: false };
  const [latest, setFitting] = useState<Fitting>(start);
  const fitting = latest.key === key ? latest : (fits.of(key) ?? start);
  const { size, done } = fitting;
  const shared = useSameLetters(full, done ? size : null);

  // A text that only gets another room stands as it was while it is fitted anew.
  const settled = useRef<{ children: string; fitting: Fitting } | null>(null);
  if (done) settled.current = { children, fitting };
  const shown = settled.current?.children === children ? settled.current.fitting : fitting;

  const wordsOf = ({ alt }: Fitting) => (alt && fallback) || children;
  const lines = shown.overflow && maxLines ? maxLines : 1;
  const lookOf = (fontSize: number, lineScale = 1): TextStyle => ({
    ...style,
    fontSize,
    lineHeight: style.lineHeight && style.lineHeight * scale * lineScale,
  });
  // Several lines stand as close as their letters are small: the slot was made for one.
  const look = lookOf(Math.min(shown.size, shared), lines > 1 ? shown.size / full : 1);

  const onMeasured = (measured: number) => {
    const pixelRatio = device.pixelRatio();
    const step = { current: size, floor: full * minScale, measured, budget, pixelRatio };
    const next = nextFitFontSize(step);
    if (next !== null) setFitting({ ...fitting, size: next });
    else if (measured > budget && fallback && !fitting.alt) setFitting({ ...start, alt: true });
    else {
      const overflow = measured > budget;
      const words = wordsOf(fitting);
      const share =
        overflow && maxLines && maxLines > 1
          ? wrappedShare({ words, measured, budget, maxLines })
          : 1;
      const fitted = { ...fitting, size: size * share, done: true, overflow };
      fits.add(key, fitted);
      setFitting(fitted);
    }
  };

  return (
    <View
      style={[styles.slot, slotStyle]}
      onLayout={({ nativeEvent }) => setBudget(nativeEvent.layout.width)}
    >
      <Text
        {...evenLines}
        allowFontScaling={false}
        numberOfLines={lines}
        style={[evenLinesStyle, look, styles.text]}
      >
        {wordsOf(shown)}
      </Text>
      {budget > 0 && children !== '' && !done && (
        <MeasuredCopy
          key={`${fitting.alt}${size} ${budget}`}
          style={lookOf(size)}
          onLayout={({ width }) => onMeasured(width - measureRounding - tolerance)}
        >
          {wordsOf(fitting)}
        </MeasuredCopy>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  slot: { flexDirection: 'row' },
  text: { flex: 1 },
});
