/**
 * Russian names for four kinds of green area, keyed by upper-case codes.
 */
export const areal = {
  PARK: 'парк',
  MEADOW_GRASS: 'луг',
  RIVERSIDE: 'берег реки',
  RECREATION_GROUND: 'зона отдыха',
};
