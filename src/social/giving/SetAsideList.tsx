import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { SheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { screenGutter } from '@/tokens/layout';
import { gifts } from '@/tokens/screens';

type Props = { guard: SheetScrollGuard; height: number; children: ReactNode };

/** Rows of set-aside spares, within their sheet. */
export const SetAsideList = ({ guard, height, children }: Props) => (
  <ScrollView
    {...guard.scrollProps}
    nestedScrollEnabled
    showsVerticalScrollIndicator={false}
    style={[styles.list, { height }]}
    contentContainerStyle={styles.rows}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  // As wide as the sheet, or it would cut the shadows of the rows.
  list: { flexGrow: 0, marginHorizontal: -screenGutter },
  rows: { paddingHorizontal: screenGutter, marginBottom: -gifts.pending.rowGap },
});
