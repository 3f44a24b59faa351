/**
 * Russian texts for the strong signal on the map, including a hint when it lies beyond the
 * screen's edge and a promise of what waits there.
 */
export const strongSignal = {
  title: 'Сильный сигнал',
  titleGift: 'Сигнал подарка',
  edgeA11y: 'Сильный сигнал за краем экрана. Показать на карте',
  promise: {
    newCell: 'Новое существо для альбома «{{album}}»',
    rarePart: 'Часть редкого существа: «{{album}}»',
    realFind: 'Здесь настоящая находка палеонтологов',
  },
};
