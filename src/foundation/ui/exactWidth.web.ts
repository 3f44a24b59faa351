import type { LayoutChangeEvent } from 'react-native';

/** With its fractions, which a layout event lacks in a browser: a text that only just fits would be cut. */
export const exactWidth = ({ nativeEvent }: LayoutChangeEvent): number => {
  const { target } = nativeEvent as unknown as { target: Element };
  return Number.parseFloat(getComputedStyle(target).width);
};
