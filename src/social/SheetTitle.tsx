import { StyleSheet } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { fit } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';

type Props = { gap?: number; children: string };

/** The title of a sheet that contains a creature's name. Shrinks to fit one line. */
export const SheetTitle = ({ gap = sheets.titleGap, children }: Props) => (
  <Heading
    style={styles.title}
    slotStyle={{ marginBottom: gap }}
    fit={{ minScale: fit.minScale.chip }}
  >
    {children}
  </Heading>
);

const styles = StyleSheet.create({
  title: { ...type.title, color: colors.text },
});
