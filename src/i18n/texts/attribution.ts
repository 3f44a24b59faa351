import type { Russian } from '../russian';

export const en = {
  title: 'Sources',
  note: 'Everything the instrument shows comes from open scientific databases. We add nothing of our own.',
  allSources: 'All sources',
  pair: '{{a}} · {{b}}',
  field: {
    placeName: 'NAME',
    geology: 'ROCK',
    paleo: 'WHO LIVED',
  },
};

export const ru: Russian<typeof en> = {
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
