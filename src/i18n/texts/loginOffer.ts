import type { Russian } from '../russian';

export const en = {
  perk: {
    play: 'New points and stones',
    friends: 'Friends and swaps',
    gift: 'Sign-in gift: the “Pathfinder” look',
  },
};

export const ru: Russian<typeof en> = {
  perk: {
    play: 'Новые точки и камни',
    friends: 'Друзья и обмены',
    gift: 'Подарок за вход: облик «Первопроходец»',
  },
};
