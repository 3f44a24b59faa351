import type { MapPoint, ScanPreviewAnswer } from '@/contract/mapPoints';
import type { KeySuffix, TextKey } from '@/i18n/textKeys';
import { type SweepDriftLabel, sweepDriftLabel } from '@/scan/sweepDriftLabel';

/** Facts for the "more" block from the point itself. */
type PointMoreMapFacts = { latin: string | null; drift: SweepDriftLabel | null };
/** Facts from the scan preview. At most two sources, geology first. */
type PointMorePreviewFacts = { formation: string | null; sources: string[] };

const textOf = (value: unknown) => (typeof value === 'string' && value.trim()) || null;

export function pointMoreFromMap({ preview, paleo }: MapPoint): PointMoreMapFacts {
  return { latin: textOf(preview?.next?.taxonName), drift: sweepDriftLabel(paleo?.drift) };
}

export function pointMoreFromPreview(
  answer: ScanPreviewAnswer | null | undefined,
): PointMorePreviewFacts {
  const sources: string[] = [];
  const add = (value: unknown) => {
    const source = textOf(value);
    const known = sources.some((one) => one.toLowerCase() === source?.toLowerCase());
    if (source && !known) sources.push(source);
  };
  const { geology, pool } = answer ?? {};
  let formation: string | null = null;
  if (geology?.status === 'found') {
    const { unit, attribution } = geology;
    const namesFormation = unit?.nameKind === 'FORMATION';
    formation = textOf(unit?.formationName) ?? (namesFormation ? textOf(unit?.name) : null);
    add(attribution?.datasetName ?? attribution?.source);
  }
  if (pool?.status === 'ok' || pool?.status === 'empty') add(pool.dataset?.source);
  return { formation, sources };
}

export function pointMoreMayHaveData(point: MapPoint): boolean {
  const { latin, drift } = pointMoreFromMap(point);
  return latin !== null || drift !== null || point.paleo?.hasGeology === true;
}

const valueNames: Record<SweepDriftLabel['key'], KeySuffix<'scan.sweep.driftValue'>> = {
  'scan.sweep.drift.unmoved': 'unmoved',
  'scan.sweep.drift.magnitude': 'magnitude',
  'scan.sweep.drift.value': 'distance',
};

/** The drift for a table row, without the caption of the sweep's line. */
export function driftValueKey({ key }: SweepDriftLabel): TextKey {
  return `scan.sweep.driftValue.${valueNames[key]}`;
}
