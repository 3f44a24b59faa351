import type { Russian } from '../russian';

export const en = {
  tertiary: 'Tertiary',
  cenozoic: 'Cenozoic',
  mesozoic: 'Mesozoic',
  paleozoic: 'Paleozoic',
  phanerozoic: 'Phanerozoic',
  proterozoic: 'Proterozoic',
  precambrian: 'Precambrian',
};

export const ru: Russian<typeof en> = {
  tertiary: 'Третичный период',
  cenozoic: 'Кайнозой',
  mesozoic: 'Мезозой',
  paleozoic: 'Палеозой',
  phanerozoic: 'Фанерозой',
  proterozoic: 'Протерозой',
  precambrian: 'Докембрий',
};
