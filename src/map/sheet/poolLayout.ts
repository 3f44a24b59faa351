import type { PointPreview, PoolEntry } from '@/contract/mapPoints';

type PoolMode = 'closer' | 'none' | 'pool';

export function modeOf(preview: PointPreview | null): PoolMode {
  if (!preview) return 'closer';
  if (!(preview.poolTotal > 0)) return 'none';
  return preview.pool.length === 0 ? 'closer' : 'pool';
}

/** Equal for previews that show the same plates in the same order. */
export function layoutKey(preview: PointPreview | null): string {
  const mode = modeOf(preview);
  if (!preview || mode !== 'pool') return mode;
  const plates = preview.pool.map(({ kind, taxonName }) => `${kind}:${taxonName}`);
  return [preview.poolTotal, ...plates].join('|');
}

type StartedRare = PoolEntry & { samplesCollected: number; samplesRequired: number };

/** A creature of which the player has some parts but not all. */
export function startedRareOf(entry: PoolEntry | null | undefined): StartedRare | null {
  const { samplesCollected = 0, samplesRequired = 0 } = entry ?? {};
  const started = samplesRequired > 1 && samplesCollected > 0 && samplesCollected < samplesRequired;
  return entry && started ? { ...entry, samplesCollected, samplesRequired } : null;
}
