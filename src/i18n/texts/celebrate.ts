import type { Russian } from '../russian';

export const en = {
  toMap: 'To the map',
  headline: {
    assembled: 'Assembled!',
    firstFind: 'First card!',
  },
  stamp: { distance: 'found {{distance}} from here' },
  walkTask: {
    progress: '{{done}} of {{total}} so far',
    done: 'Task done!',
  },
  summary: {
    part: 'Part {{done}} of {{total}}',
    rock: '+ rock: {{rock}}',
  },
  next: {
    finishPart: 'Next: finish assembling here',
    scanHere: 'Next: one more scan here',
    toPoint: 'Next: point {{distance}} away',
    findPoints: 'Next: find points',
    noPoints: 'Next: back to the map',
    offline: 'Next',
    albumClosed: 'Next: album complete!',
  },
  levelUp: {
    title: 'Level {{level}}!',
    unlockRange: 'Wider range: {{meters}} m',
    unlockLook: {
      body: 'New case: {{name}}',
      frame: 'New frame: {{name}}',
      sticker: 'New sticker: {{name}}',
    },
  },
  find: {
    title: {
      newInferred: 'New card!',
      newConfirmed: 'New real find!',
      again_one: 'Again · #{{count}}',
      again_other: 'Again · #{{count}}',
      siteRead: 'Point read',
      empty: 'Nothing here',
      offline: 'No connection',
    },
    partName: 'Assembling',
    xpValue: '+{{count}}',
    xpUnit: 'XP',
    share: 'Show a friend',
    openCardHint: 'Opens the card',
    album: {
      a11y: 'Album {{album}}: {{x}} of {{y}}',
      a11yExtra_one: 'Album {{album}}: {{x}} of {{y}}, plus {{count}} real find beyond the album',
      a11yExtra_other:
        'Album {{album}}: {{x}} of {{y}}, plus {{count}} real finds beyond the album',
    },
    shareText: {
      confirmed:
        '{{name}}, {{era}} — a real find in my album. My Yoth Kelva scanner reads the layers underfoot.',
      inferred:
        '{{name}}, {{era}} — a new card in my album. A creature like this could have lived here. Yoth Kelva',
    },
    quiet: {
      place: '+ place: {{name}}',
      walkTask: 'Task: {{done}} of {{total}}',
    },
  },
  look: {
    title: {
      body: 'New case!',
      frame: 'New frame!',
      sticker: 'New sticker!',
    },
    source: {
      season: '{{name}} — seasonal look',
      gift: '{{name}} — a gift',
      badge: '{{name}} — for a badge',
      event: '{{name}} — event look',
    },
  },
};

export const ru: Russian<typeof en> = {
  toMap: 'На карту',
  headline: {
    assembled: 'Собрано!',
    firstFind: 'Первая карточка!',
  },
  stamp: { distance: 'найдено в {{distance}} отсюда' },
  walkTask: {
    progress: 'Уже {{done}} из {{total}}',
    done: 'Задание выполнено!',
  },
  summary: {
    part: 'Часть {{done}} из {{total}}',
    rock: '+ порода: {{rock}}',
  },
  next: {
    finishPart: 'Дальше: дособрать здесь',
    scanHere: 'Дальше: ещё скан здесь',
    toPoint: 'Дальше: точка в {{distance}}',
    findPoints: 'Дальше: найти точки',
    noPoints: 'Дальше: на карту',
    offline: 'Дальше',
    albumClosed: 'Дальше: альбом собран!',
  },
  levelUp: {
    title: 'Уровень {{level}}!',
    unlockRange: 'Новый радиус: {{meters}} м',
    unlockLook: {
      body: 'Новый корпус: {{name}}',
      frame: 'Новая рамка: {{name}}',
      sticker: 'Новая наклейка: {{name}}',
    },
  },
  find: {
    title: {
      newInferred: 'Новая карточка!',
      newConfirmed: 'Настоящая находка!',
      again_one: 'Снова · №{{count}}',
      again_few: 'Снова · №{{count}}',
      again_many: 'Снова · №{{count}}',
      again_other: 'Снова · №{{count}}',
      siteRead: 'Точка прочитана',
      empty: 'Здесь пусто',
      offline: 'Нет связи',
    },
    partName: 'Собираем',
    xpValue: '+{{count}}',
    xpUnit: 'опыта',
    share: 'Показать другу',
    openCardHint: 'Откроется карточка',
    album: {
      a11y: 'Альбом «{{album}}»: {{x}} из {{y}}',
      a11yExtra_one:
        'Альбом «{{album}}»: {{x}} из {{y}} и ещё {{count}} настоящая находка сверх альбома',
      a11yExtra_few:
        'Альбом «{{album}}»: {{x}} из {{y}} и ещё {{count}} настоящие находки сверх альбома',
      a11yExtra_many:
        'Альбом «{{album}}»: {{x}} из {{y}} и ещё {{count}} настоящих находок сверх альбома',
      a11yExtra_other:
        'Альбом «{{album}}»: {{x}} из {{y}} и ещё {{count}} настоящей находки сверх альбома',
    },
    shareText: {
      confirmed:
        '{{name}}: настоящая находка в моём альбоме. Эпоха: {{era}}. Мой сканер Yoth Kelva читает слои под ногами.',
      inferred:
        '{{name}}: новая карточка в моём альбоме. Эпоха: {{era}}. Такое существо могло жить прямо здесь. Yoth Kelva',
    },
    quiet: {
      place: '+ место: {{name}}',
      walkTask: 'Задание: {{done}} из {{total}}',
    },
  },
  look: {
    title: {
      body: 'Новый корпус!',
      frame: 'Новая рамка!',
      sticker: 'Новая наклейка!',
    },
    source: {
      season: '{{name}}: облик сезона',
      gift: '{{name}}: подарок',
      badge: '{{name}}: за значок',
      event: '{{name}}: облик события',
    },
  },
};
