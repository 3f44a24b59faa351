import type { Russian } from '../russian';

export const en = {
  PARK: 'park',
  MEADOW_GRASS: 'meadow',
  RIVERSIDE: 'riverside',
  RECREATION_GROUND: 'recreation ground',
};

export const ru: Russian<typeof en> = {
  PARK: 'парк',
  MEADOW_GRASS: 'луг',
  RIVERSIDE: 'берег реки',
  RECREATION_GROUND: 'зона отдыха',
};
