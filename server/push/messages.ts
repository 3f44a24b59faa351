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

export const tradeReceived: PushMessage = {
  words: {
    en: { title: 'Trade done', body: 'Your spare was taken. See what was left for you.' },
    ru: {
      title: 'Обмен состоялся',
      body: 'Ваш дубликат забрали. Посмотрите, что оставили взамен.',
    },
  },
  data: { kind: 'tradeReceived' },
};
