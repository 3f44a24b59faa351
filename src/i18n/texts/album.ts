/*
 * Holds the album screen's texts in both languages side by side, with the English ones setting the
 * structure. `Russian` derives the type of `ru` from `en`, so a text added to or removed from one
 * language doesn't compile until the other follows. The texts of `albumNames` are merged into each
 * language at the end.
 */
import * as albumNames from '../albumNameTexts';
import type { Russian } from '../russian';

/**
 * `cover.a11y` without a suffix is for a cover with nothing beyond the album and has to be asked
 * for without `count`: a count of 0 would select `a11y_other` and read "and 0 more real finds".
 * The spread comes last, so a group of the same name in `albumNames.en` would replace the one here
 * as a whole.
 */
export const en = {
  title: 'Album',
  volume: 'volume {{n}}',
  volumeChip: 'Vol. {{n}}',
  volumeLocked: 'Opens when you complete volume {{n}}',
  closedTag: 'complete',
  ageRange: '{{from}}–{{to}} million years',
  hero: {
    subline: 'Somewhere on Earth',
  },
  continent: {
    SOA: 'South America',
    NOA: 'North America',
    EUR: 'Europe',
    ASI: 'Asia',
    AFR: 'Africa',
    AUS: 'Australia',
    ATA: 'Antarctica',
    OCE: 'Islands of Oceania',
    IOC: 'Indian Ocean islands',
  },
  extra: {
    title: 'Beyond the album',
  },
  cell: {
    unknown: 'Not met yet',
  },
  others: {
    title: 'Other albums',
  },
  early: {
    title: 'Early finds',
    subline: 'Cards from before albums',
  },
  empty: {
    hint: 'The album is empty for now. Scan a point and the first cell opens.',
  },
  noKey: {
    title: 'The album appears after your first scan',
    hint: 'The instrument reads the layer under your feet and starts an album for it.',
  },
  error: {
    hint: "No connection, the album didn't open.",
    retry: 'Try again',
  },
  locked: {
    title: 'Who is this?',
    layer: 'Lives in the layer: {{album}}',
    cta: 'Find points',
  },
  tabCounter: {
    a11y: 'Album {{name}}: {{x}} of {{y}}',
  },
  cover: {
    a11y: 'Cover. {{album}}: {{x}} of {{y}}',
    a11y_one: 'Cover. {{album}}: {{x}} of {{y}}, and {{count}} more real find beyond the album',
    a11y_other: 'Cover. {{album}}: {{x}} of {{y}}, and {{count}} more real finds beyond the album',
  },
  other: {
    hint: "You can see these cells when you scan in this album's area.",
  },
  assemblies: {
    subline: 'Rare creatures: not all parts collected',
  },
  ...albumNames.en,
};

/**
 * For `a11y_other` the type also demands `a11y_few` and `a11y_many`, which English lacks: 2
 * selects «находки», 5 «находок», and a fraction such as 1.5 falls to `a11y_other`. The type
 * compares keys, not placeholders, so a misspelt `{{album}}` would still compile; the names in
 * braces must be kept equal to the English ones by hand.
 */
export const ru: Russian<typeof en> = {
  title: 'Альбом',
  volume: 'том {{n}}',
  volumeChip: 'Том {{n}}',
  volumeLocked: 'Откроется, когда вы соберёте том {{n}}',
  closedTag: 'собран',
  ageRange: '{{from}}–{{to}} млн лет',
  hero: {
    subline: 'Где-то на Земле',
  },
  continent: {
    SOA: 'Южная Америка',
    NOA: 'Северная Америка',
    EUR: 'Европа',
    ASI: 'Азия',
    AFR: 'Африка',
    AUS: 'Австралия',
    ATA: 'Антарктида',
    OCE: 'Острова Океании',
    IOC: 'Острова Индийского океана',
  },
  extra: {
    title: 'Сверх альбома',
  },
  cell: {
    unknown: 'Ещё не встречали',
  },
  others: {
    title: 'Другие альбомы',
  },
  early: {
    title: 'Ранние находки',
    subline: 'Найдены до появления альбомов',
  },
  empty: {
    hint: 'Альбом пока пуст. Просканируйте точку, и откроется первая ячейка.',
  },
  noKey: {
    title: 'Альбом появится после первого скана',
    hint: 'Прибор прочитает слой у вас под ногами и заведёт для него альбом.',
  },
  error: {
    hint: 'Нет связи, альбом не открылся.',
    retry: 'Повторить',
  },
  locked: {
    title: 'Кто это?',
    layer: 'Живёт в слое: {{album}}',
    cta: 'Найти точки',
  },
  tabCounter: {
    a11y: 'Альбом «{{name}}»: {{x}} из {{y}}',
  },
  cover: {
    a11y: 'Обложка. {{album}}: {{x}} из {{y}}',
    a11y_one: 'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящая находка сверх альбома',
    a11y_few: 'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящие находки сверх альбома',
    a11y_many: 'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящих находок сверх альбома',
    a11y_other:
      'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящей находки сверх альбома',
  },
  other: {
    hint: 'Эти ячейки видны, когда вы сканируете в области этого альбома.',
  },
  assemblies: {
    subline: 'Редкие существа: собраны не все части',
  },
  ...albumNames.ru,
};
