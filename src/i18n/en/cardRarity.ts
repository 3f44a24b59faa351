/**
 * Gives each rarity its display word; in odds, n is the denominator, so 50 reads "about 1 time in
 * 50".
 */
export const cardRarity = {
  COMMON: 'Plain',
  UNCOMMON: 'Glint',
  RARE: 'Shiny',
  VERY_RARE: 'Radiant',
  SINGULAR: 'Dazzling',
  odds: 'Drops about 1 time in {{n}}',
  upgraded: 'The card got brighter',
};
