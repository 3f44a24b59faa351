/**
 * Words the note on a rarely found creature. The sites forms are picked by count, 1 giving "1
 * site" and 3 giving "3 sites"; the single-site texts need no count, and only oneFind also needs a
 * place.
 */
export const cardSeal = {
  sites_one: 'Rarely found: palaeontologists know {{count}} site worldwide',
  sites_other: 'Rarely found: palaeontologists know {{count}} sites worldwide',
  oneFind: 'Rarely found: palaeontologists know one site worldwide — {{place}}',
  oneRecon: 'Rarely found: palaeontologists know one site worldwide',
  a11y: 'Rarely found',
};
