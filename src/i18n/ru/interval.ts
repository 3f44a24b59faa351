/**
 * Russian names for broad stretches of geological time, from Tertiary to Precambrian.
 */
export const interval = {
  tertiary: 'Третичный период',
  cenozoic: 'Кайнозой',
  mesozoic: 'Мезозой',
  paleozoic: 'Палеозой',
  phanerozoic: 'Фанерозой',
  proterozoic: 'Протерозой',
  precambrian: 'Докембрий',
};
