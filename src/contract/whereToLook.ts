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

/** `id` is that of a map point. */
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

/** The player's goal. If `suggested`, the server chose it. */
const whereToLookTarget = record(() => ({
  taxonId: id.needed,
  suggested: flag,
  /** For a creature whose album has not been started: no other response contains its silhouette. */
  silhouette: silhouette.orNull.optional,
}));
export type WhereToLookTarget = Read<typeof whereToLookTarget>;

export const whereToLookTargetAnswer = record({
  target: whereToLookTarget.orNull,
  starterKit: starterKit.orNull.optional,
});
export type WhereToLookTargetAnswer = Read<typeof whereToLookTargetAnswer>;
