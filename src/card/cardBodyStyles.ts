import { StyleSheet } from 'react-native';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';

/** The bodies of all cards are set alike: a name, a few words, and plates under them. */
export const cardBody = StyleSheet.create({
  name: { ...type.title, color: colors.text },
  subtitle: { ...type.caption, marginTop: space.xs, color: colors.textDim },
  story: { ...type.body, marginTop: space.md, color: colors.textBody },
  plates: { gap: cardScreen.blockGap, marginTop: cardScreen.nameGap },
});
