import { useCallback, useState } from 'react';
import type { TradePair } from '@/contract/trades';
import { withLeavingRows } from '../listRows';

type Rows = {
  /** The latest pairs from the server. */
  of: readonly TradePair[];
  shown: readonly TradePair[];
  leaving: ReadonlySet<string>;
};

const idOf = ({ partnerSampleId }: TradePair) => partnerSampleId;

const mergePairRows = (
  previous: readonly TradePair[],
  next: readonly TradePair[],
  leaving: ReadonlySet<string>,
): TradePair[] => withLeavingRows(previous, next, leaving, idOf);

/**
 * The pairs to show. A pair that was taken fades out in place; if none is left, all disappear at
 * once.
 */
export function usePairRows(pairs: readonly TradePair[]) {
  const [rows, setRows] = useState<Rows>({ of: pairs, shown: pairs, leaving: new Set() });
  if (pairs !== rows.of) {
    const here = new Set(pairs.map(idOf));
    const gone = pairs.length > 0 ? rows.shown.map(idOf).filter((id) => !here.has(id)) : [];
    const leaving = new Set(gone);
    setRows({ of: pairs, shown: mergePairRows(rows.shown, pairs, leaving), leaving });
  }
  const drop = useCallback(
    (id: string) =>
      setRows((now) => ({
        ...now,
        shown: now.shown.filter((pair) => idOf(pair) !== id || !now.leaving.has(id)),
        leaving: new Set([...now.leaving].filter((other) => other !== id)),
      })),
    [],
  );
  return { shown: rows.shown, leaving: rows.leaving, drop };
}
