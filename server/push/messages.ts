import type { Site } from '../world/sites.ts';
import type { PushMessage } from './pushService.ts';

export const probeMessage: PushMessage = {
  words: {
    en: { title: 'Signal check', body: 'Messages of the server reach this phone.' },
    ru: { title: 'Проверка сигнала', body: 'Сообщения сервера доходят до этого телефона.' },
  },
  data: {},
};

export const walkCall: PushMessage = {
  words: {
    en: { title: 'Yoth Kelva', body: 'A walk with the scanner. The scanner is ready.' },
    ru: { title: 'Yoth Kelva', body: 'Прогулка со сканером. Сканер уже готов.' },
  },
  data: { kind: 'walkCall' },
};

export const homeCall: PushMessage = {
  words: {
    en: { title: 'A stone is waiting at home', body: 'Clean it and see what is inside.' },
    ru: { title: 'Дома ждёт камень', body: 'Очистите его и узнайте, что внутри.' },
  },
  data: { kind: 'homeCall' },
};

export const tradeReceived: PushMessage = {
  words: {
    en: { title: 'Trade done', body: 'Your spare was taken. See what was left for you.' },
    ru: {
      title: 'Обмен состоялся',
      body: 'Ваш лишний образец забрали. Посмотрите, что оставили взамен.',
    },
  },
  data: { kind: 'tradeReceived' },
};

// Notifications about points that can be scanned again. They name the street, which the map and the
// point's sheet show too.

export const washout = ({ id, near }: Site): PushMessage => ({
  words: {
    en: { title: 'A point woke up after the rain', body: `Fresh rock lies open: ${near.en}.` },
    ru: { title: 'Точка проснулась после дождя', body: `Открылась свежая порода: ${near.ru}.` },
  },
  data: { kind: 'washout', pointId: id },
});

export const frostHeave = ({ id, near }: Site): PushMessage => ({
  words: {
    en: { title: 'A point woke up after the frost', body: `New stones have come up: ${near.en}.` },
    ru: { title: 'Точка проснулась после мороза', body: `Мороз поднял новые камни: ${near.ru}.` },
  },
  data: { kind: 'frostHeave', pointId: id },
});

export const lowTide = ({ id, near }: Site): PushMessage => ({
  words: {
    en: { title: 'Low tide nearby', body: `The shore can be scanned once more: ${near.en}.` },
    ru: { title: 'Рядом отлив', body: `Берег можно сканировать ещё раз: ${near.ru}.` },
  },
  data: { kind: 'lowTide', pointId: id },
});
