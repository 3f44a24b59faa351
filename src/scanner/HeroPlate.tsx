import { StyleSheet, View, type ViewProps } from 'react-native';
import { radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

/** Texts beside the large level square, vertically centred. */
export const HeroPlate = ({ style, ...rest }: ViewProps) => (
  <View {...rest} style={[styles.plate, style]} />
);

const styles = StyleSheet.create({
  plate: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: profileScreen.hero.padX,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
});
