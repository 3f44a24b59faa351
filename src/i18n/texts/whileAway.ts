import type { Russian } from '../russian';

export const en = {
  title_one: 'While you were away, the instrument completed {{count}} creature',
  title_other: 'While you were away, the instrument completed {{count}} creatures',
  open: 'Open',
};

export const ru: Russian<typeof en> = {
  title_one: 'Пока вас не было, прибор собрал {{count}} существо',
  title_few: 'Пока вас не было, прибор собрал {{count}} существа',
  title_many: 'Пока вас не было, прибор собрал {{count}} существ',
  title_other: 'Пока вас не было, прибор собрал {{count}} существа',
  open: 'Открыть',
};
