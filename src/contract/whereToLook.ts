import { silhouette } from './card.ts';
import { starterKit } from './guidance.ts';
import {
  countOf,
  flag,
  id,
  latitude,
  listOf,
  longitude,
  number,
  type Read,
  record,
} from './reading.ts';

/** The ids are those of map points. */
const whereToLookPoint = record(() => ({
  id: id.needed,
  lat: latitude.needed,
  lng: longitude.needed,
  distanceM: number.orNull,
}));
export type WhereToLookPoint = Read<typeof whereToLookPoint>;

export const whereToLookAnswer = record(() => ({
  points: listOf(whereToLookPoint),
  count: countOf('points'),
  nearestFindKm: number.orNull.optional,
  starterKit: starterKit.orNull.optional,
}));
export type WhereToLookAnswer = Read<typeof whereToLookAnswer>;

/** The creature the player is after. A suggested one was not chosen by the player. */
const whereToLookTarget = record(() => ({
  taxonId: id.needed,
  suggested: flag,
  /** Its album may not be begun, and then nothing else shows what it looks like. */
  silhouette: silhouette.orNull.optional,
}));
export type WhereToLookTarget = Read<typeof whereToLookTarget>;

export const whereToLookTargetAnswer = record({
  target: whereToLookTarget.orNull,
  starterKit: starterKit.orNull.optional,
});
export type WhereToLookTargetAnswer = Read<typeof whereToLookTargetAnswer>;
