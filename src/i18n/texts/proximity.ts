import type { Russian } from '../russian';

export const en = {
  channelName: 'Nearby points',
  nearTitle: 'A point nearby',
  nearBody: "Walk up to it and see who's there.",
  nearBodyHero: 'It might be {{name}}.',
  scanTitle: 'Scanning available',
  scanBody: "You're close enough.",
};

export const ru: Russian<typeof en> = {
  channelName: 'Точки рядом',
  nearTitle: 'Рядом есть точка',
  nearBody: 'Подойдите и узнайте, кто там.',
  nearBodyHero: 'Возможно, это {{name}}.',
  scanTitle: 'Можно сканировать',
  scanBody: 'Вы уже достаточно близко.',
};
