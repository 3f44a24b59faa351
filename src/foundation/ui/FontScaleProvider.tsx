import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { FontScale } from './useFontScale';

export const FontScaleProvider = ({ children }: { children: ReactNode }) => (
  <FontScale value={useWindowDimensions().fontScale}>{children}</FontScale>
);
