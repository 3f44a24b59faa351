import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scanFocusSplitMax } from '@/tokens/sweep';

type Props = {
  /** 0 to 1: how far the two images stand apart. */
  split: number;
  children: ReactNode;
};

/** The same thing twice, a little apart, until the picture is clear. */
export function OutOfFocus({ split, children }: Props) {
  const offset = (split * scanFocusSplitMax) / 2;
  if (offset <= 0) return children;
  return [-offset, offset].map((translateX) => (
    <View
      key={translateX > 0 ? 'right' : 'left'}
      style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }]}
    >
      {children}
    </View>
  ));
}
