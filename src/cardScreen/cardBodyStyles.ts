import { StyleSheet } from 'react-native';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';

/** Styles shared by the cards of creatures, rocks and places. */
export const cardBody = StyleSheet.create({
  name: { ...type.title, color: colors.text },
  subtitle: { ...type.caption, marginTop: space.xs, color: colors.textDim },
  story: { ...type.body, marginTop: space.md, color: colors.textBody },
  plates: { gap: cardScreen.blockGap, marginTop: cardScreen.nameGap },
});
