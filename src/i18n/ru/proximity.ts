/**
 * Russian notification texts for a point nearby and for one within scanning reach.
 */
export const proximity = {
  channelName: 'Точки рядом',
  nearTitle: 'Рядом есть точка',
  nearBody: 'Подойдите и узнайте, кто там.',
  nearBodyHero: 'Возможно, это {{name}}.',
  scanTitle: 'Можно сканировать',
  scanBody: 'Вы уже достаточно близко.',
};
