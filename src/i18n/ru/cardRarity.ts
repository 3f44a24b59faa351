/**
 * Rarity names, feminine to agree with «карточка», and texts about the odds and upgrades.
 */
export const cardRarity = {
  COMMON: 'Простая',
  UNCOMMON: 'Мерцающая',
  RARE: 'Блестящая',
  VERY_RARE: 'Сияющая',
  SINGULAR: 'Ослепительная',
  odds: 'Выпадает примерно 1 раз из {{n}}',
  upgraded: 'Карточка стала ярче',
};
