import type { TaxonId } from './album.ts';
import type { Silhouette } from './card.ts';
import type { StarterKit } from './guidance.ts';

/** The ids are those of map points. */
export type WhereToLookPoint = { id: string; lat: number; lng: number; distanceM: number };

export type WhereToLookAnswer = {
  points: WhereToLookPoint[];
  count: number;
  nearestFindKm?: number | null;
  starterKit?: StarterKit | null;
};

/** The creature the player is after. A suggested one was not chosen by the player. */
export type WhereToLookTarget = {
  taxonId: TaxonId;
  suggested: boolean;
  /** Its album may not be begun, and then nothing else shows what it looks like. */
  silhouette?: Silhouette | null;
};

export type WhereToLookTargetAnswer = {
  target: WhereToLookTarget | null;
  starterKit?: StarterKit | null;
};
