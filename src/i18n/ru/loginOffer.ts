/**
 * Russian lines naming three benefits of logging in.
 */
export const loginOffer = {
  perk: {
    play: 'Новые точки и камни',
    friends: 'Друзья и обмены',
    gift: 'Подарок за вход: облик «Следопыт»',
  },
};
