import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Heading } from '@/foundation/ui/Heading';
import { Text } from '@/foundation/ui/Text';
import { screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = { title: string; about?: string; children: ReactNode };

/** A scrollable page of the showcase, with a title and a description. */
export function ShowcasePage({ title, about, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[
        styles.content,
        { paddingTop: top + space.lg, paddingBottom: bottom + space.lg },
      ]}
    >
      <Heading style={styles.title}>{title}</Heading>
      {about && <Caption text={about} />}
      {children}
    </ScrollView>
  );
}

export const Caption = ({ text }: { text: string }) => <Text style={styles.caption}>{text}</Text>;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.bg },
  content: { paddingHorizontal: screenGutter, gap: space.sm },
  title: { ...type.tag, color: colors.warn },
  caption: { ...type.caption, color: colors.textMuted },
});
