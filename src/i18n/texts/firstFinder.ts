import type { Russian } from '../russian';

export const en = {
  scanResult: 'You were first here',
  sheet: {
    untouched: 'No one has been here yet',
    mine: 'You were first here',
    mineWith: '{{count}} · you were first here',
    other: '{{count}} · first scan in {{month}}',
    otherYear: '{{count}} · first scan in {{month}} {{year}}',
  },
  profile: { openedTile: 'Points opened: {{n}}' },
  month: {
    1: 'January',
    2: 'February',
    3: 'March',
    4: 'April',
    5: 'May',
    6: 'June',
    7: 'July',
    8: 'August',
    9: 'September',
    10: 'October',
    11: 'November',
    12: 'December',
  },
};

export const ru: Russian<typeof en> = {
  scanResult: 'Эту точку открыли вы',
  sheet: {
    untouched: 'Здесь ещё никто не был',
    mine: 'Эту точку открыли вы',
    mineWith: '{{count}} · открыли вы',
    other: '{{count}} · первый скан в {{month}}',
    otherYear: '{{count}} · первый скан в {{month}} {{year}} года',
  },
  profile: { openedTile: 'Открыто точек: {{n}}' },
  month: {
    1: 'январе',
    2: 'феврале',
    3: 'марте',
    4: 'апреле',
    5: 'мае',
    6: 'июне',
    7: 'июле',
    8: 'августе',
    9: 'сентябре',
    10: 'октябре',
    11: 'ноябре',
    12: 'декабре',
  },
};
