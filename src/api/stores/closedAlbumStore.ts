import { createPlayerStore } from './createPlayerStore';

/** A volume whose last cell is filled, as the address of its celebration names it. */
export type ClosedAlbum = {
  albumKey: string;
  volume: number;
  gainedXp: number | null;
  /** How many cells the volume has, where the caller knows it. */
  knownY: number | null;
};

const useClosedAlbum = createPlayerStore<{ told: ClosedAlbum | null }>({ told: null });

type Told = { key: string; volume: number };

/** An answer has told that the volume is complete. Returns the address that celebrates it. */
export function tellClosedAlbum({ key, volume }: Told, gainedXp: number | null = null) {
  useClosedAlbum.setState({ told: { albumKey: key, volume, gainedXp, knownY: null } });
  const xp = gainedXp === null ? {} : { xp: String(gainedXp) };
  return { pathname: '/album-closed', params: { key, volume: String(volume), ...xp } } as const;
}

/** Whether an answer has just told this: the address alone may be anybody's. */
export function isToldClosed(album: ClosedAlbum): boolean {
  const { told } = useClosedAlbum.getState();
  const fields = Object.keys(album) as (keyof ClosedAlbum)[];
  return told !== null && fields.every((field) => album[field] === told[field]);
}

export const forgetClosedAlbum = (): void => useClosedAlbum.setState({ told: null });
