import { useCallback, useMemo, useState } from 'react';
import { buildEraColumn, toStratumVM } from '@/card/eraColumn';
import type { CollectionTrack } from '@/contract/album';
import { StonesEntryRow, useStonesEntryShown } from '../StonesEntryRow';
import { EraColumn } from './EraColumn';

type Props = {
  /** Null until the collection has loaded. */
  summary: CollectionTrack | null;
  failed: boolean;
  onRetry: () => void;
  hideEmpty: boolean;
  onHideEmptyChange: (hideEmpty: boolean) => void;
  onPressCard: (cardId: string) => void;
};

export function RocksTrack({ summary, ...props }: Props) {
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  const column = useMemo(
    () =>
      summary &&
      buildEraColumn(summary.items.filter(({ track }) => track === 'STRATUM').map(toStratumVM)),
    [summary],
  );
  const toggle = useCallback(
    (key: string) =>
      setExpanded((open) => {
        const next = new Set(open);
        if (!next.delete(key)) next.add(key);
        return next;
      }),
    [],
  );
  const hasStones = useStonesEntryShown();
  return (
    <EraColumn
      {...props}
      column={column}
      expanded={expanded}
      onToggle={toggle}
      topRow={hasStones && <StonesEntryRow />}
    />
  );
}
