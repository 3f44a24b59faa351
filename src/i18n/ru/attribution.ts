/**
 * Russian texts that credit the scientific sources, with a heading for each kind of data and a
 * pattern joining two values.
 */
export const attribution = {
  title: 'Источники',
  note: 'Всё, что показывает прибор, взято из открытых научных баз. От себя мы не добавляем ничего.',
  allSources: 'Все источники',
  pair: '{{a}} · {{b}}',
  field: {
    placeName: 'НАЗВАНИЕ',
    geology: 'ПОРОДА',
    paleo: 'КТО ЗДЕСЬ ЖИЛ',
  },
};
