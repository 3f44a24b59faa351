import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { TermLabel } from '@/cards/TermLabel';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { Heading } from '@/foundation/ui/Heading';
import { space } from '@/tokens/layout';
import { type } from '@/tokens/palette';

type Props = {
  title: string;
  /** Makes the title open this glossary entry when pressed. */
  glossaryKey?: GlossaryTerm | null;
  /** Shown at the right end, for example a stamp. */
  accessory?: ReactNode;
  style: StyleProp<TextStyle>;
};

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
