import { silhouette } from './card.ts';
import { starterKit } from './guidance.ts';
import {
  countOf,
  flag,
  type Infer,
  id,
  latitude,
  listOf,
  longitude,
  number,
  object,
} from './schema.ts';

/** `id` is that of a map point. */
const whereToLookPoint = object(() => ({
  id: id.required,
  lat: latitude.required,
  lng: longitude.required,
  distanceM: number.orNull,
}));
export type WhereToLookPoint = Infer<typeof whereToLookPoint>;

export const whereToLookAnswer = object(() => ({
  points: listOf(whereToLookPoint),
  count: countOf('points'),
  nearestFindKm: number.orNull.optional,
  starterKit: starterKit.orNull.optional,
}));
export type WhereToLookAnswer = Infer<typeof whereToLookAnswer>;

/** The player's goal. If `suggested`, the server chose it. */
const whereToLookTarget = object(() => ({
  taxonId: id.required,
  suggested: flag,
  /** For a creature whose album has not been started: no other response contains its silhouette. */
  silhouette: silhouette.orNull.optional,
}));
export type WhereToLookTarget = Infer<typeof whereToLookTarget>;

export const whereToLookTargetAnswer = object({
  target: whereToLookTarget.orNull,
  starterKit: starterKit.orNull.optional,
});
export type WhereToLookTargetAnswer = Infer<typeof whereToLookTargetAnswer>;
