import type { Russian } from '../russian';

export const en = {
  a11y: 'Field week: {{filled}} of {{total}} filled',
  legacyGranted: "The week's gifts are yours",
  status: {
    next: 'Today the next cell fills in. Inside: {{gift}}',
    later: 'Today is counted. On another day: {{gift}}',
  },
  gift: {
    signal: {
      short: 'a strong signal nearby',
      row: 'Cell {{cell}} — a strong signal nearby',
      waiting: 'Looking for a spot for the signal',
    },
    shiny: {
      short: 'a shiny card',
      row: 'Cell {{cell}} — a shiny card',
      waiting: 'Waits for your first card',
    },
    xp: {
      short: 'XP',
      row: 'Cell {{cell}} — +{{xp}} XP',
      rowPlain: 'Cell {{cell}} — XP',
    },
    look: {
      short: 'a body look',
      row: 'Cell {{cell}} — a body look',
    },
    week: {
      short: 'the week summary',
      row: 'Cell {{cell}} — summary and +{{xp}} XP',
      rowPlain: 'Cell {{cell}} — the week summary and XP',
    },
    other: {
      short: 'a gift',
      row: 'Cell {{cell}} — a gift',
    },
  },
  sheet: { title: 'Field week' },
  kitClosed: { next: 'On another day: {{gift}}' },
  quiet: {
    cell: 'Cell {{cell}} of 7 filled',
    signal: 'A strong signal is nearby',
    shiny: 'Your next card will shine',
    xp: '+{{xp}} XP',
    look: 'A new body look',
    week: 'Week done: the summary waits on the map',
    waiting: 'A gift is waiting',
    shinyNow: "This card shines: the week's gift",
  },
  screen: {
    title: 'Field week',
    subtitle: 'Your first 7 days with the scanner',
    days: 'days',
    creatures: 'creatures',
    shiny: 'shiny',
    km: '{{km}} km',
    kmNone: '—',
    walked: 'on foot',
    ma: 'Ma',
    oldestNone: 'The oldest is ahead',
    badge: 'Badge “Days in the field”, II',
    xp: '+{{xp}} XP',
    next: 'Next',
    share: 'Share',
    milestone: 'Next milestone — Days in the field: {{days}}',
    shareText: "My field week: {{creatures}} creatures. What's under your feet?\n{{link}}",
  },
};

export const ru: Russian<typeof en> = {
  a11y: 'Полевая неделя: заполнено {{filled}} из {{total}}',
  legacyGranted: 'Подарки недели ваши',
  status: {
    next: 'Сегодня заполнится следующая ячейка. Внутри: {{gift}}',
    later: 'Сегодня уже засчитано. В другой день: {{gift}}',
  },
  gift: {
    signal: {
      short: 'сильный сигнал рядом',
      row: 'Ячейка {{cell}}: сильный сигнал рядом',
      waiting: 'Ищем место для сигнала',
    },
    shiny: {
      short: 'блестящая карточка',
      row: 'Ячейка {{cell}}: блестящая карточка',
      waiting: 'Ждёт вашу первую карточку',
    },
    xp: {
      short: 'опыт',
      row: 'Ячейка {{cell}}: +{{xp}} опыта',
      rowPlain: 'Ячейка {{cell}}: опыт',
    },
    look: {
      short: 'новый корпус',
      row: 'Ячейка {{cell}}: новый корпус',
    },
    week: {
      short: 'итоги недели',
      row: 'Ячейка {{cell}}: итоги и +{{xp}} опыта',
      rowPlain: 'Ячейка {{cell}}: итоги недели и опыт',
    },
    other: {
      short: 'подарок',
      row: 'Ячейка {{cell}}: подарок',
    },
  },
  sheet: { title: 'Полевая неделя' },
  kitClosed: { next: 'В другой день: {{gift}}' },
  quiet: {
    cell: 'Заполнена ячейка {{cell}} из 7',
    signal: 'Рядом сильный сигнал',
    shiny: 'Следующая карточка будет блестящей',
    xp: '+{{xp}} опыта',
    look: 'Новый корпус сканера',
    week: 'Неделя пройдена: итоги ждут на карте',
    waiting: 'Вас ждёт подарок',
    shinyNow: 'Эта карточка блестит: подарок недели',
  },
  screen: {
    title: 'Полевая неделя',
    subtitle: 'Ваши первые 7 дней со сканером',
    days: 'дни',
    creatures: 'существа',
    shiny: 'блестящие',
    km: '{{km}} км',
    kmNone: '—',
    walked: 'пешком',
    ma: 'млн лет',
    oldestNone: 'Самое древнее впереди',
    badge: 'Значок «Дни в поле», II',
    xp: '+{{xp}} опыта',
    next: 'Дальше',
    share: 'Поделиться',
    milestone: 'Следующая веха: {{days}} в значке «Дни в поле»',
    shareText: 'Моя полевая неделя, существ: {{creatures}}. А что под ногами у тебя?\n{{link}}',
  },
};
