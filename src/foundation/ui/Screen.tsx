import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/tokens/palette';
import { GlossaryHost } from './GlossaryHost';
import { LayerPlace } from './OverScreen';
import { SubScreenHeader } from './SubScreenHeader';

type ScreenProps = {
  /** Gives a screen that was opened from another its header, with the key that leads back. */
  title?: string;
  /** Where that key leads, when it is not the screen before. */
  onBack?: () => void;
  /** Kept free under the glossary and other sheets, for a tab bar; by default the safe area. */
  sheetInset?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The frame of every screen: ground, header, glossary, and the place for what is laid over it. */
export function Screen({ title, onBack, sheetInset, style, children }: ScreenProps) {
  const { top } = useSafeAreaInsets();
  const back = useWayBack();
  return (
    <View style={[styles.screen, style]}>
      <LayerPlace>
        {title !== undefined && (
          <SubScreenHeader title={title} safeTop={top} onBack={onBack ?? back} />
        )}
        {children}
        <GlossaryHost bottomInset={sheetInset} />
      </LayerPlace>
    </View>
  );
}

/** A screen that a link has opened has none before it, and leads to the map. */
export function useWayBack() {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.replace('/'));
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.bg } });
