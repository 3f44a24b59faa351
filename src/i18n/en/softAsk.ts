export const softAsk = {
  notif: {
    title: "I'll remind you in the evening that it's time for a walk",
    body: 'Once a day, no more.',
    ok: 'Sounds good',
    later: 'Not now',
    doneHint: "I'll call at {{time}}. Change it in your profile",
    previewPush: 'A walk with the scanner. The scanner is ready.',
  },
  signin: {
    title: 'Save your album',
    needTitle: 'You can gift and swap once your album is saved',
    later: 'Later',
    perk: {
      move: 'Album moves to a new phone',
      trade: 'Gifts and swaps',
      gift: 'Gift: the “{{name}}” look',
      giftShiny: 'A look and a shiny card for your next creature',
      giftLook: 'Gift: a scanner look',
    },
  },
  profile: {
    guestTitle: 'Your album lives on this phone',
    signedHint: 'Album saved',
  },
};
