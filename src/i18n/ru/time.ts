/**
 * Russian durations; the units are abbreviated, so no plural forms are needed.
 */
export const time = {
  now: 'сейчас',
  sec: '{{value}} с',
  min: '{{value}} мин',
  hour: '{{value}} ч',
  hourMin: '{{hour}} ч {{min}} мин',
};
