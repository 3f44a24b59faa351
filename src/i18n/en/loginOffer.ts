export const loginOffer = {
  perk: {
    play: 'New points and stones',
    friends: 'Friends and swaps',
    gift: 'Sign-in gift: the “Pathfinder” look',
  },
};
