/**
 * Names broad spans of geological time, from Tertiary up to Precambrian, under lower-case keys.
 */
export const interval = {
  tertiary: 'Tertiary',
  cenozoic: 'Cenozoic',
  mesozoic: 'Mesozoic',
  paleozoic: 'Paleozoic',
  phanerozoic: 'Phanerozoic',
  proterozoic: 'Proterozoic',
  precambrian: 'Precambrian',
};
