/**
 * Names the three tracks of the collection, keyed by their upper-case codes.
 */
export const collectionTrack = {
  SPECIES: 'Creatures',
  STRATUM: 'Rocks',
  PLACE: 'Places',
};
