import type { Russian } from '../russian';

export const en = {
  N: 'north',
  NE: 'northeast',
  E: 'east',
  SE: 'southeast',
  S: 'south',
  SW: 'southwest',
  W: 'west',
  NW: 'northwest',
};

export const ru: Russian<typeof en> = {
  N: 'севернее',
  NE: 'северо-восточнее',
  E: 'восточнее',
  SE: 'юго-восточнее',
  S: 'южнее',
  SW: 'юго-западнее',
  W: 'западнее',
  NW: 'северо-западнее',
};
