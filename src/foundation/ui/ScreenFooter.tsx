import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { findBottomInset } from '@/tokens/dock';
import { useToastFloor } from './toastFloor';

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** The buttons at the bottom of a screen, above the navigation bar. */
export function ScreenFooter({ style, children }: Props) {
  const { bottom } = useSafeAreaInsets();
  // Applies on every screen: a scan's report belongs to the map tab, but can open over the album.
  const onLayout = useToastFloor();
  return (
    <View style={[style, { paddingBottom: findBottomInset(bottom) }]} onLayout={onLayout}>
      {children}
    </View>
  );
}
