import type { Russian } from '../russian';

export const en = {
  title: 'Strong signal',
  titleGift: 'Gift signal',
  edgeA11y: 'Strong signal off the screen. Show it on the map',
  promise: {
    newCell: 'New creature for album “{{album}}”',
    rarePart: 'Part of a rare creature: “{{album}}”',
    realFind: 'Here: a real find by palaeontologists',
  },
};

export const ru: Russian<typeof en> = {
  title: 'Сильный сигнал',
  titleGift: 'Сигнал с подарком',
  edgeA11y: 'Сильный сигнал за краем экрана. Показать на карте',
  promise: {
    newCell: 'Новое существо для альбома «{{album}}»',
    rarePart: 'Часть редкого существа: «{{album}}»',
    realFind: 'Здесь настоящая находка палеонтологов',
  },
};
