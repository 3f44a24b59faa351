/**
 * Names kinds of area in lower case, so a caller that starts a line with one has to capitalise it.
 */
export const areal = {
  PARK: 'park',
  MEADOW_GRASS: 'meadow',
  RIVERSIDE: 'riverside',
  RECREATION_GROUND: 'recreation ground',
};
