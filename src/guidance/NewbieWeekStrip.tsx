import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { NewbieWeek } from '@/contract/guidance';
import { CornerSeal } from '@/foundation/ui/CornerSeal';
import type { Glyph, IconName } from '@/foundation/ui/iconNames';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { LookGlyph } from '@/scanner/LookGlyph';
import { radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { newbieWeek } from '@/tokens/screens';
import {
  cellKind,
  cellSeal,
  giftGlyph,
  giftOfCell,
  kitClosedLine,
  statusLine,
  type WeekCellKind,
  type WeekCellSeal,
} from './newbieWeek';

const { cell: cellSize } = newbieWeek;

export const weekCellWidth = (width: number, cells: number): number =>
  Math.floor((width - (cells - 1) * cellSize.gap) / cells);

/**
 * The line below the days that names the next gift. "kitClosed": with the wording for completed
 * first goals.
 */
type StripFooter = 'status' | 'kitClosed';

type StripProps = {
  week: NewbieWeek;
  width: number;
  footer?: StripFooter;
};

/** The newbie week, with one cell for each day of play. */
export function NewbieWeekStrip({ week, width, footer }: StripProps) {
  const { t } = useTranslation();
  const { cells, filled } = week;
  return (
    <View style={{ width }}>
      <View
        accessible
        aria-label={t('newbieWeek.a11y', { filled, total: cells })}
        style={styles.strip}
      >
        {Array.from({ length: cells }, (_, index) => {
          const cell = index + 1;
          const kind = cellKind(cell, week, filled);
          const gift = giftOfCell(week, cell);
          return (
            <WeekCell
              key={cell}
              width={weekCellWidth(width, cells)}
              kind={kind}
              seal={cellSeal(cell, week, filled)}
              glyph={gift && giftGlyph(gift.kind, kind === 'filled')}
            />
          );
        })}
      </View>
      {footer && <Footer week={week} footer={footer} />}
    </View>
  );
}

function Footer({ week, footer }: Required<Pick<StripProps, 'week' | 'footer'>>) {
  const { t } = useTranslation();
  const isStatus = footer === 'status';
  const lines = isStatus ? newbieWeek.statusLines : newbieWeek.kitClosed.nextLines;
  return (
    <View style={[styles.footer, { minHeight: lines * lineHeight.caption * useFontScale() }]}>
      <Text style={[styles.line, isStatus && styles.status]} numberOfLines={lines}>
        {isStatus ? statusLine(t, week) : kitClosedLine(t, week)}
      </Text>
    </View>
  );
}

const sealIcons: Record<WeekCellSeal, IconName> = {
  given: 'checkmark',
  waiting: 'ellipsis-horizontal',
  moon: 'moon',
};
const inks: Record<WeekCellKind, string> = {
  filled: colors.plateKnockout,
  next: colors.text,
  nextCounted: colors.textMuted,
  ahead: colors.textMuted,
};

type CellProps = {
  width: number;
  kind: WeekCellKind;
  seal: WeekCellSeal | null;
  glyph: Glyph | null;
};

export function WeekCell({ width, kind, seal, glyph }: CellProps) {
  return (
    <View style={[styles.cell, kind === 'filled' && styles.filled, { width }]}>
      {glyph && (
        <View style={seal && styles.besideSeal}>
          <LookGlyph glyph={glyph} size={cellSize.glyph} color={inks[kind]} />
        </View>
      )}
      {kind === 'next' && <View style={styles.ring} />}
      {seal && <CornerSeal icon={sealIcons[seal]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', justifyContent: 'center', gap: cellSize.gap },
  cell: {
    height: cellSize.height,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  filled: { backgroundColor: colors.text },
  // Moves the icon away from the seal, which would cover half of it.
  besideSeal: {
    transform: [{ translateX: -cellSize.sealShift }, { translateY: cellSize.sealShift }],
  },
  ring: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.sm,
    borderWidth: cellSize.ring,
    borderColor: colors.text,
    pointerEvents: 'none',
  },
  footer: { marginTop: space.xs },
  line: { ...type.caption, color: colors.textBody, textAlign: 'center' },
  status: { color: colors.textMuted },
});
