import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { findBottomInset } from '@/foundation/tokens/dock';
import { fit } from '@/foundation/tokens/layout';
import { findScreen } from '@/foundation/tokens/screens';
import { KeyButton, type KeyButtonProps } from '@/foundation/ui/KeyButton';

type Props = {
  primaryLabel: string;
  primaryIcon?: KeyButtonProps['icon'];
  primaryFitMinScale?: number;
  onPrimary: () => void;
  toMapLabel: string;
  onClose: () => void;
};

/** The keys that lead out of a find screen: a large one over a half. */
export function FindFooter(props: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: findBottomInset(bottom) }]}>
      <KeyButton
        label={props.primaryLabel}
        icon={props.primaryIcon}
        fitMinScale={props.primaryFitMinScale}
        onPress={props.onPrimary}
      />
      <View style={styles.halves}>
        <KeyButton {...halfKey} label={props.toMapLabel} onPress={props.onClose} />
        <View style={styles.half} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: findScreen.gutter, gap: findScreen.keysGap },
  halves: { flexDirection: 'row', gap: findScreen.keysGap },
  half: { flex: 1 },
});

const halfKey = {
  variant: 'secondary',
  style: styles.half,
  fitMinScale: fit.minScale.key,
  maxFontScale: findScreen.headlineMaxFontScale,
} as const;
