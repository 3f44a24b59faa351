import type { EraColumnModel, EraColumnRow, StratumVM } from '@/cardScreen/eraColumn';
import type { EraKey, EraToken } from '@/cards/eras';
import { albumScreen } from '@/tokens/screens';

/** Key of the row that groups all eras before the Cambrian. */
const PRECAMBRIAN_ROW_KEY = 'PRECAMBRIAN';

export type EraColumnEntry =
  | { type: 'era'; key: EraKey; row: EraColumnRow; expandable: boolean; expanded: boolean }
  | {
      type: 'group';
      key: typeof PRECAMBRIAN_ROW_KEY;
      count: number;
      olderMa: number;
      youngerMa: number;
      tokens: EraToken[];
      expanded: boolean;
    }
  | { type: 'card'; key: string; card: StratumVM; token: EraToken };

type Choice = { expanded: ReadonlySet<string>; hideEmpty: boolean };

/** The rows of the column, youngest era first. Expanded eras are followed by their rocks. */
export function eraEntries(
  column: EraColumnModel | null,
  { expanded, hideEmpty }: Choice,
): EraColumnEntry[] {
  if (!column) return [];
  const isShown = ({ count }: { count: number }) => count > 0 || !hideEmpty;
  const withCards = (row: EraColumnRow): EraColumnEntry[] => {
    const { key, token, cards } = row;
    const open = expanded.has(key);
    const rocks = open ? cards : [];
    return [
      { type: 'era', key, row, expandable: row.count > 0, expanded: open },
      ...rocks.map((card) => ({
        type: 'card' as const,
        key: `${key}:${card.cardKey}`,
        card,
        token,
      })),
    ];
  };
  const { rows, count, olderMa, youngerMa } = column.precambrian;
  const open = expanded.has(PRECAMBRIAN_ROW_KEY);
  const group: EraColumnEntry = {
    type: 'group',
    key: PRECAMBRIAN_ROW_KEY,
    count,
    olderMa,
    youngerMa,
    tokens: rows.map(({ token }) => token),
    expanded: open,
  };
  return [
    ...column.rows.filter(isShown).flatMap(withCards),
    ...(isShown({ count })
      ? [group, ...(open ? rows.filter(isShown).flatMap(withCards) : [])]
      : []),
  ];
}

/** Includes the gap below the row. */
export function entryHeight({ type }: EraColumnEntry): number {
  const { era, row } = albumScreen;
  return (type === 'card' ? era.rockHeight : era.rowHeight) + row.listGap;
}
