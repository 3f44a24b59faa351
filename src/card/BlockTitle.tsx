import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { TermLabel } from '@/cards/TermLabel';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { Heading } from '@/foundation/ui/Heading';
import { space } from '@/tokens/layout';
import { type } from '@/tokens/palette';

type Props = {
  title: string;
  /** With it the title explains itself when tapped. */
  glossaryKey?: GlossaryTerm | null;
  /** Stands at the right end, such as a stamp. */
  accessory?: ReactNode;
  style: StyleProp<TextStyle>;
};

/** Heads one block of a card. */
export const BlockTitle = ({ title, glossaryKey, accessory, style }: Props) => (
  <View style={styles.row}>
    <View style={styles.title}>
      {glossaryKey ? (
        <TermLabel label={title} glossaryKey={glossaryKey} textStyle={[type.subtitle, style]} />
      ) : (
        <Heading style={[type.subtitle, style]}>{title}</Heading>
      )}
    </View>
    {accessory}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  title: { flex: 1 },
});
