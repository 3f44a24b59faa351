import type { MapPoint, PaleoDrift, PointPaleo } from '@/contract/mapPoints';
import { clamp01 } from '@/foundation/clamp01';
import { RICH_POOL_TOTAL } from './sweepTuning';

export type SceneGround = {
  environment: string | null;
  rockKey: string | null;
  drift: PaleoDrift | null;
};

/** The age of the layer, in millions of years. */
export type AgeScale = {
  topMa: number;
  bottomMa: number;
  epochKey: string | null;
  epochName?: string | null;
};

export type SceneTarget = {
  /** The point's id. */
  key: string;
  /** Identifies the layer in the list of those that the player has swept. */
  layerKey: string | null;
  ground: SceneGround;
  /** How many creatures the site holds, from 0 to 1. */
  richness: number;
  age: AgeScale | null;
};

type Paleo = Pick<PointPaleo, 'hasGeology' | 'unitId' | 'environment' | 'rockKey' | 'drift'>;
type Site = Pick<MapPoint, 'reading' | 'preview'>;

const trimmed = (text: string | null | undefined): string | null => text?.trim() || null;

export const layerKeyOf = (paleo: Paleo | null | undefined): string | null =>
  paleo?.hasGeology ? trimmed(paleo.unitId) : null;

export function groundOf(paleo: Paleo | null | undefined): SceneGround {
  if (!paleo?.hasGeology) return { environment: null, rockKey: null, drift: null };
  return {
    environment: trimmed(paleo.environment),
    rockKey: trimmed(paleo.rockKey),
    drift: paleo.drift ?? null,
  };
}

export const sceneRichness = ({ reading, preview }: Site): number =>
  clamp01((reading?.candidateCount ?? preview?.poolTotal ?? 0) / RICH_POOL_TOTAL);

type AgeFields = {
  topMa?: number | null;
  bottomMa?: number | null;
  epochKey?: string | null;
  epochName?: string | null;
};

export function ageScaleOf(age: AgeFields | null): AgeScale | null {
  const { topMa, bottomMa, epochKey, epochName } = age ?? {};
  if (!Number.isFinite(topMa) || !Number.isFinite(bottomMa)) return null;
  const [top, bottom] = [Number(topMa), Number(bottomMa)];
  if (bottom <= 0 || top < 0 || top >= bottom) return null;
  return { topMa: top, bottomMa: bottom, epochKey: epochKey ?? null, epochName };
}

export const ageSpanMa = (age: AgeScale | null): number =>
  age ? Math.max(0, age.bottomMa - age.topMa) : 0;

export function sceneTargetOf(point: Pick<MapPoint, 'id' | 'paleo'> & Site): SceneTarget {
  const { id, paleo } = point;
  return {
    key: id,
    layerKey: layerKeyOf(paleo),
    ground: groundOf(paleo),
    richness: sceneRichness(point),
    age: paleo?.hasGeology
      ? ageScaleOf({
          topMa: paleo.epochTopMa,
          bottomMa: paleo.epochBottomMa,
          epochKey: paleo.epochKey,
          epochName: paleo.epochName,
        })
      : null,
  };
}
