import type { Russian } from '../russian';

export const en = {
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

export const ru: Russian<typeof en> = {
  notif: {
    title: 'Вечером напомним, что пора на прогулку',
    body: 'Один раз в день, не чаще.',
    ok: 'Давайте',
    later: 'Не сейчас',
    doneHint: 'Позовём в {{time}}. Время можно сменить в профиле',
    previewPush: 'Прогулка со сканером. Сканер уже готов.',
  },
  signin: {
    title: 'Сохраните альбом',
    needTitle: 'Для этого нужно сохранить альбом',
    later: 'Позже',
    perk: {
      move: 'Альбом переедет на новый телефон',
      trade: 'Подарки и обмены',
      gift: 'Подарок: облик «{{name}}»',
      giftShiny: 'Облик и блестящая карточка со следующим существом',
      giftLook: 'Подарок: облик сканера',
    },
  },
  profile: {
    guestTitle: 'Альбом живёт на этом телефоне',
    signedHint: 'Альбом сохранён',
  },
};
