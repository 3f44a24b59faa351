import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fit, keyCap, keySlotSm, radius, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { FitText } from './FitText';
import { faceLook } from './faceLook';

type Props = {
  label: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Looks like a small button. For rows and cards that are pressed as a whole. */
export function KeyFace({ label, disabled = false, style }: Props) {
  const { fill, ink, shadow } = faceLook(false, false, disabled, false);
  return (
    <View aria-hidden style={[styles.slot, style]}>
      <View style={[styles.face, { backgroundColor: fill, boxShadow: shadow }]}>
        <FitText style={[styles.label, { color: ink }]} minScale={fit.minScale.key}>
          {label}
        </FitText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { height: keySlotSm, pointerEvents: 'none' },
  face: {
    height: keyCap.heightSm,
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.md,
  },
  label: { ...type.buttonSm, textAlign: 'center' },
});
