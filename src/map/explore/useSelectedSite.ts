import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import type { SiteReading } from '@/contract/mapPoints';
import { type LivePlace, livePlaceOf } from '@/points/reach';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { useScanRequest } from '@/scan/scanRequestStore';
import { mergeReading } from './pointSign';
import { useSelectedPoint } from './selectionStore';
import { siteFullyRead, useSiteReadings } from './siteReadingsStore';

export function useSelectedReading(): SiteReading | null {
  const selected = useSelectedPoint();
  const remembered = useSiteReadings(({ byPointId }) => byPointId.get(selected?.id ?? ''));
  return selected && mergeReading(selected.reading, remembered);
}

export function useSelectedPlace(): LivePlace | null {
  const selected = useSelectedPoint();
  const coords = usePlayerPosition((place) => place.coords);
  const rangeM = useRelaxedRangeStore(relaxedRangeM);
  return selected && coords ? livePlaceOf(coords, selected, rangeM) : null;
}

export function useCanScan(): boolean {
  const selected = useSelectedPoint();
  const reading = useSelectedReading();
  const inRange = useSelectedPlace()?.inRange === true;
  const trusted = usePlayerPosition((place) => place.trusted);
  const isPending = useScanRequest((request) => request.isPending);
  return inRange && trusted && !isPending && !siteFullyRead(reading, selected?.refresh);
}
