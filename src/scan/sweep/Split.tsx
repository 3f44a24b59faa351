import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** How far each of the two images stands from its place, in pixels. */
  offset: number;
  children: ReactNode;
};

/** The same thing twice, a little apart, until the picture is clear. */
export function Split({ offset, children }: Props) {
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
