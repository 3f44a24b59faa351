import type { LayoutChangeEvent } from 'react-native';

export const exactWidth = ({ nativeEvent }: LayoutChangeEvent): number => nativeEvent.layout.width;
