import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { balancedLines, evenLinesStyle, wholeLinesStyle } from './balancedLines';
import type { useSlotWidth } from './useFitting';

type Props = {
  children: string;
  style: TextStyle;
  lines: number;
  slotStyle?: StyleProp<ViewStyle>;
  place: ReturnType<typeof useSlotWidth>[1];
  /** The hidden copies that `useFitting` measures. */
  copies: ReactNode;
};

/** Renders a fitted text in its slot, and measures the slot. */
export const FittedLines = ({ children, style, lines, slotStyle, place, copies }: Props) => (
  <View {...place} style={slotStyle}>
    <Text
      {...balancedLines}
      allowFontScaling={false}
      numberOfLines={lines}
      style={[wholeLinesStyle, evenLinesStyle, style]}
    >
      {children}
    </Text>
    {copies}
  </View>
);
