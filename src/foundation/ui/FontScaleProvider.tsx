import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { FontScale, WindowWidth } from './useFontScale';

export function FontScaleProvider({ children }: { children: ReactNode }) {
  const { fontScale, width } = useWindowDimensions();
  return (
    <FontScale value={fontScale}>
      <WindowWidth value={width}>{children}</WindowWidth>
    </FontScale>
  );
}
