import type { Russian } from '../russian';

export const en = {
  alive: {
    title: 'Point woke up',
    rain: 'Woke up after the rain',
    frost: 'Woke up after the frost',
    walk: 'Woke up: you walked nearby',
  },
  ring: {
    caption: 'Walk nearby — the point will wake up',
    a11y: 'Walking near the point: {{percent}}%',
  },
  lowTide: {
    badge: {
      label: 'Opens at low tide',
      labelCaps: 'OPENS AT LOW TIDE',
      caption:
        'The sea hides part of the ground here. When the water pulls back, you can scan the point once more.',
    },
    reading: {
      label: 'Low-tide scan',
      open: 'The water has pulled back {{drop}} (lowest around {{time}}). You can scan once more.',
      waiting: 'A low-tide scan is waiting — the water pulls back around {{time}}.',
      taken: 'Low-tide scan done — next low tide around {{time}}.',
    },
    depletedCaption: 'Point fully read, the low-tide scan included.',
  },
  unit: {
    celsius: '{{value}} °C',
    meters: '{{value}} m',
  },
};

export const ru: Russian<typeof en> = {
  alive: {
    title: 'Точка проснулась',
    rain: 'Проснулась после дождя',
    frost: 'Проснулась после мороза',
    walk: 'Проснулась: вы гуляли рядом',
  },
  ring: {
    caption: 'Гуляйте рядом, и точка проснётся',
    a11y: 'Прогулка возле точки: {{percent}}%',
  },
  lowTide: {
    badge: {
      label: 'Открывается в отлив',
      labelCaps: 'ОТКРЫВАЕТСЯ В ОТЛИВ',
      caption:
        'Часть земли здесь прячет море. Когда вода отступит, точку можно сканировать ещё раз.',
    },
    reading: {
      label: 'Скан в отлив',
      open: 'Вода отступила на {{drop}} (ниже всего около {{time}}). Можно сканировать ещё раз.',
      waiting: 'Впереди скан в отлив: вода отступит около {{time}}.',
      taken: 'Скан в отлив сделан. Следующий отлив около {{time}}.',
    },
    depletedCaption: 'Точка прочитана целиком, и скан в отлив тоже.',
  },
  unit: {
    celsius: '{{value}} °C',
    meters: '{{value}} м',
  },
};
