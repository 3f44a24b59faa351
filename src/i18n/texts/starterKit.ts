import type { Russian } from '../russian';

export const en = {
  itemDone: 'Done: {{title}}',
  tileA11y: '{{title}}. {{hint}}',
  slotA11y: 'Starter kit: {{done}} of {{total}}. Next: {{step}}',
  sheet: { title: 'Starter kit' },
  hud: {
    next: {
      strongSignal: 'Reach the signal',
      firstCard: 'First card',
      openStone: 'Clean a stone',
      pickTarget: 'Pick a goal',
      pointScan: 'Reach a point',
      threeInAlbum: 'Three cards',
      openAlbum: 'Open the album',
    },
  },
  item: {
    strongSignal: {
      name: 'Strong signal',
      hint: 'Walk to the special point on the map and scan',
      short: 'reach a strong signal',
      do: 'To the signal',
    },
    firstCard: {
      name: 'First card',
      hint: 'Scan the ground under your feet',
      short: 'your first card',
      do: 'To the map',
    },
    openStone: {
      name: 'Clean a stone',
      hint: 'Rub the stone: there is a mineral inside',
      short: 'clean a stone',
      do: 'To the pouch',
    },
    pickTarget: {
      name: 'Pick a goal',
      hint: 'Pick a creature you want to find',
      short: 'pick a goal',
      do: 'To the album',
    },
    pointScan: {
      name: 'Scan a point',
      hint: 'Walk to a point on the map and scan',
      short: 'reach a point',
      do: 'To a point',
    },
    threeInAlbum: {
      name: 'Three cards',
      hint: 'Get three creatures into the album',
      short: 'collect three cards',
      do: 'To a point',
    },
    openAlbum: {
      name: 'Open the album',
      hint: 'Look into the album: your creatures are there',
      short: 'open the album',
      do: 'To the album',
    },
  },
  quiet: { progress: 'Starter kit: {{done}} of {{total}}' },
  closed: {
    title: 'Starter kit complete!',
    xp: '+{{xp}} XP',
    next: 'Continue',
  },
  signIn: {
    title: 'Keep playing',
    body: 'Sign in and keep your creatures: {{creatures}}, level: {{level}}',
    bodyNoCount: 'Sign in: everything you collected stays with you, on another phone too.',
  },
  saved: {
    title: 'Saved',
    look: 'The “{{name}}” look is on your scanner',
    creatures_one: 'creature',
    creatures_other: 'creatures',
    level: 'level',
    next: 'Continue',
    toMap: 'To the map',
  },
  merged: { title: 'Put together' },
};

export const ru: Russian<typeof en> = {
  itemDone: 'Готово: {{title}}',
  tileA11y: '{{title}}. {{hint}}',
  slotA11y: 'Набор новичка: {{done}} из {{total}}. Дальше: {{step}}',
  sheet: { title: 'Набор новичка' },
  hud: {
    next: {
      strongSignal: 'Дойти до сигнала',
      firstCard: 'Первая карточка',
      openStone: 'Очистить камень',
      pickTarget: 'Выбрать цель',
      pointScan: 'Дойти до точки',
      threeInAlbum: 'Три карточки',
      openAlbum: 'Открыть альбом',
    },
  },
  item: {
    strongSignal: {
      name: 'Сильный сигнал',
      hint: 'Дойдите до особой точки на карте и просканируйте её',
      short: 'дойти до сильного сигнала',
      do: 'К сигналу',
    },
    firstCard: {
      name: 'Первая карточка',
      hint: 'Просканируйте землю под ногами',
      short: 'первая карточка',
      do: 'На карту',
    },
    openStone: {
      name: 'Очистить камень',
      hint: 'Потрите камень: внутри минерал',
      short: 'очистить камень',
      do: 'В мешочек',
    },
    pickTarget: {
      name: 'Выбрать цель',
      hint: 'Выберите существо, которое хотите найти',
      short: 'выбрать цель',
      do: 'В альбом',
    },
    pointScan: {
      name: 'Скан точки',
      hint: 'Дойдите до точки на карте и просканируйте её',
      short: 'дойти до точки',
      do: 'К точке',
    },
    threeInAlbum: {
      name: 'Три карточки',
      hint: 'Соберите в альбом трёх существ',
      short: 'собрать три карточки',
      do: 'К точке',
    },
    openAlbum: {
      name: 'Открыть альбом',
      hint: 'Загляните в альбом: ваши существа уже там',
      short: 'открыть альбом',
      do: 'В альбом',
    },
  },
  quiet: { progress: 'Набор новичка: {{done}} из {{total}}' },
  closed: {
    title: 'Набор новичка собран!',
    xp: '+{{xp}} опыта',
    next: 'Дальше',
  },
  signIn: {
    title: 'Играем дальше',
    body: 'Войдите и сохраните своих существ: {{creatures}}, уровень: {{level}}',
    bodyNoCount: 'Войдите, и собранное останется с вами на любом телефоне.',
  },
  saved: {
    title: 'Сохранено',
    look: 'На сканере облик «{{name}}»',
    creatures_one: 'существо',
    creatures_few: 'существа',
    creatures_many: 'существ',
    creatures_other: 'существа',
    level: 'уровень',
    next: 'Дальше',
    toMap: 'На карту',
  },
  merged: { title: 'Теперь всё вместе' },
};
