import type { Russian } from '../russian';

export const en = {
  COMMON: 'Plain',
  UNCOMMON: 'Glint',
  RARE: 'Shiny',
  VERY_RARE: 'Radiant',
  SINGULAR: 'Dazzling',
  odds: 'Drops about 1 time in {{n}}',
  upgraded: 'The card got brighter',
};

export const ru: Russian<typeof en> = {
  COMMON: 'Простая',
  UNCOMMON: 'Мерцающая',
  RARE: 'Блестящая',
  VERY_RARE: 'Сияющая',
  SINGULAR: 'Ослепительная',
  odds: 'Выпадает примерно 1 раз из {{n}}',
  upgraded: 'Карточка стала ярче',
};
