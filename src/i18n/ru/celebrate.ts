/**
 * Russian texts for what follows a scan: the find, the progress it brings, new levels and looks,
 * and the button to the next step. Texts with plural suffixes are chosen by i18next from `count`:
 * 1 or 21 takes `_one`, 3 takes `_few`, 5 takes `_many`, and a fraction takes `_other`. So
 * `a11yExtra` reads «1 настоящая находка», «3 настоящие находки», «5 настоящих находок». The forms
 * of `again` are equal, as a number after «№» changes no word, yet each is there for its lookup.
 * `xpValue` also takes `count` but needs no forms, because its unit is a separate text.
 */
export const celebrate = {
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
    unlockRange: 'Радиус больше: {{meters}} м',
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
        '{{name}}, {{era}}: настоящая находка в моём альбоме. Мой сканер Yoth Kelva читает слои под ногами.',
      inferred:
        '{{name}}, {{era}}: новая карточка в моём альбоме. Такое существо могло жить прямо здесь. Yoth Kelva',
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
