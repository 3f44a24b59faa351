import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/tokens/palette';
import { GlossaryHost } from './GlossaryHost';
import { LayerPlace } from './OverScreen';
import { SubScreenHeader } from './SubScreenHeader';

type ScreenProps = {
  /** Adds a header with this title and a back button. */
  title?: string;
  /** Overrides the back button, which by default returns to the previous screen. */
  onBack?: () => void;
  /**
   * Space to leave free below the glossary sheet, for example for a tab bar. By default the safe
   * area.
   */
  sheetInset?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The frame of every screen: background, header, glossary and overlays. */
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

/** Goes back, or to the map if a link opened this screen and there is no previous one. */
export function useWayBack() {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.replace('/'));
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.bg } });
