import type { Russian } from '../russian';

export const en = {
  SPECIES: 'Creatures',
  STRATUM: 'Rocks',
  PLACE: 'Places',
};

export const ru: Russian<typeof en> = {
  SPECIES: 'Существа',
  STRATUM: 'Породы',
  PLACE: 'Места',
};
