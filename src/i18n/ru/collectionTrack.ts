/**
 * Russian headings for the collection's three tracks: creatures, rocks and places.
 */
export const collectionTrack = {
  SPECIES: 'Существа',
  STRATUM: 'Породы',
  PLACE: 'Места',
};
