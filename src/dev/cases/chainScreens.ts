/** Screens that appear after the first goals, a sign-in or a walk, one entry for each state. */
export const chainScreens: [title: string, address: string][] = [
  ['Набор собран · +200', '/starter-kit?dev=xp'],
  ['Набор собран · новый уровень', '/starter-kit?dev=level'],
  ['Набор собран · без опыта', '/starter-kit?dev=none'],
  ['Шаг 1 · с числами', '/sign-in-offer?dev=counts'],
  ['Шаг 1 · без чисел', '/sign-in-offer?dev=nocounts'],
  ['Сохранено', '/signed-in?dev=saved'],
  ['Сохранено · облика нет', '/signed-in?dev=noLook'],
  ['Собрали вместе · из профиля', '/signed-in?dev=merged'],
  ['Собрали вместе · стена на скане', '/signed-in?dev=mergedScan'],
  ['Собрали вместе · стена на камне', '/signed-in?dev=mergedStone'],
  ['Итог прогулки · 7 строк (новичок)', '/walk-summary?dev=full'],
  ['Итог прогулки · 2 строки', '/walk-summary?dev=short'],
  ['Итог прогулки · вошедший, задание', '/walk-summary?dev=task'],
];
