import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import type { SheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { screenGutter } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';

type Props = { guard: SheetScrollGuard; height: number; children: ReactNode };

/** Scrollable list of set-aside spares inside a sheet. */
export const SetAsideList = ({ guard, height, children }: Props) => (
  <FadingScroll
    {...guard.scrollProps}
    nestedScrollEnabled
    ground={colors.surface}
    frameStyle={[styles.list, { height }]}
    contentContainerStyle={styles.rows}
  >
    {children}
  </FadingScroll>
);

const styles = StyleSheet.create({
  // As wide as the sheet, so that the rows' shadows are not cut off.
  list: { flexShrink: 1, marginHorizontal: -screenGutter },
  rows: { paddingHorizontal: screenGutter, marginBottom: -gifts.pending.rowGap },
});
