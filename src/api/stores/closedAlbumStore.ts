import { createPlayerStore } from './createPlayerStore';

/** A completed volume, with the fields of its celebration's URL. */
export type ClosedAlbum = {
  albumKey: string;
  volume: number;
  gainedXp: number | null;
  /** Number of cells in the volume, or null if the caller does not know it. */
  knownY: number | null;
};

const useClosedAlbum = createPlayerStore<{ told: ClosedAlbum | null }>({ told: null });

type Told = { key: string; volume: number };

/** Call it when a response reports a volume as complete. Returns the route of the celebration. */
export function tellClosedAlbum({ key, volume }: Told, gainedXp: number | null = null) {
  useClosedAlbum.setState({ told: { albumKey: key, volume, gainedXp, knownY: null } });
  const xp = gainedXp === null ? {} : { xp: String(gainedXp) };
  return { pathname: '/album-closed', params: { key, volume: String(volume), ...xp } } as const;
}

/**
 * True if a response has just reported this volume as complete. The URL proves nothing: anyone can
 * open it.
 */
export function isToldClosed(album: ClosedAlbum): boolean {
  const { told } = useClosedAlbum.getState();
  const fields = Object.keys(album) as (keyof ClosedAlbum)[];
  return told !== null && fields.every((field) => album[field] === told[field]);
}

export const forgetClosedAlbum = (): void => useClosedAlbum.setState({ told: null });
