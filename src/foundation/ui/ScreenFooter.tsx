import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { findBottomInset } from '@/tokens/dock';
import { useToastFloor } from './toastFloor';

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** The buttons at the bottom of a screen, above the navigation bar. */
export function ScreenFooter({ style, children }: Props) {
  const { bottom } = useSafeAreaInsets();
  const onLayout = useToastFloor();
  return (
    <View style={[style, { paddingBottom: findBottomInset(bottom) }]} onLayout={onLayout}>
      {children}
    </View>
  );
}
