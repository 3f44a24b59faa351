import type { Russian } from '../russian';

export const en = {
  now: 'now',
  sec: '{{value}} s',
  min: '{{value}} min',
  hour: '{{value}} h',
  hourMin: '{{hour}} h {{min}} min',
};

export const ru: Russian<typeof en> = {
  now: 'сейчас',
  sec: '{{value}} с',
  min: '{{value}} мин',
  hour: '{{value}} ч',
  hourMin: '{{hour}} ч {{min}} мин',
};
