import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { findBottomInset } from '@/foundation/tokens/dock';
import { fit, keySlotSm } from '@/foundation/tokens/layout';
import { findScreen } from '@/foundation/tokens/screens';
import { KeyButton } from '@/foundation/ui/KeyButton';

type ChainFooterProps = Pick<
  ComponentProps<typeof KeyButton>,
  'label' | 'icon' | 'mciIcon' | 'onPress'
>;

/** The key at the bottom of the screens that follow one another over the map: always in one place. */
export function ChainFooter(key: ChainFooterProps) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: findBottomInset(insets.bottom) }]}>
      <KeyButton {...key} fitMinScale={fit.minScale.key} maxFontScale={findScreen.maxFontScale} />
      <View style={styles.second} />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: findScreen.gutter },
  /** The place of the second key on other screens. */
  second: { height: keySlotSm, marginTop: findScreen.keysGap },
});
