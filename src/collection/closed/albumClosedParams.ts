import type { ClosedAlbum } from '@/api/stores/closedAlbumStore';

type Param = string | string[] | undefined;

const numberOf = (param: Param): number | null => {
  const value = typeof param === 'string' ? Number(param) : Number.NaN;
  return Number.isFinite(value) ? value : null;
};

/** Parses the URL parameters of the celebration. Invalid values count as missing. */
export function albumClosedParams(
  params: Record<'key' | 'volume' | 'xp' | 'y', Param>,
): ClosedAlbum {
  const [volume, y] = [numberOf(params.volume), numberOf(params.y)];
  return {
    albumKey: typeof params.key === 'string' ? params.key : '',
    volume: volume !== null && volume > 0 ? volume : 1,
    gainedXp: numberOf(params.xp),
    knownY: y !== null && y > 0 && Number.isInteger(y) ? y : null,
  };
}
