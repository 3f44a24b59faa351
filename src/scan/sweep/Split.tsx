import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** Distance of each image from its real position, in pixels. */
  offset: number;
  children: ReactNode;
};

/** Shows its content twice, slightly apart, until the picture is clear. */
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
