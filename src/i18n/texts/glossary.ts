import type { Russian } from '../russian';

export const en = {
  a11yOpen: 'Help: {{term}}',
  reconstruction: {
    term: 'COULD HAVE LIVED IN THIS PLACE',
    body: 'This card is not a find. It shows a creature that lived in places of this age and kind, so it could have lived here too. Every card tells you which it is: a real find or one that could have lived here.',
  },
  confirmedFind: {
    term: 'REAL FIND',
    body: 'Behind this card lies a real fossil, found by palaeontologists. The scientific record gives its locality, its collection number and the distance from your point.',
  },
  formation: {
    term: 'FORMATION',
    body: 'A named body of rock layers, taken from the geological map. When a layer has no name, you see “—”.',
  },
  environment: {
    term: 'SETTING',
    body: 'The conditions in which the rock formed: a sea, a river, a desert. They narrow down who could have lived there.',
  },
  provenance: {
    term: 'PROVENANCE',
    body: 'Where the record comes from: its source, its collection number and the locality. You can look up all of them yourself.',
  },
  resolved: {
    term: 'RESOLVED',
    body: 'A scan reads the outline of one element from the rock: one element per scan. Cards call this simply “read”.',
  },
  epoch: {
    term: 'EPOCH',
    body: "A named division of the geochronologic scale, the Earth's own calendar. Geologists tell apart eons, eras, periods and epochs, from long to short. Here we may call any of them an epoch.",
  },
  locality: {
    term: 'LOCALITY',
    body: 'The place where the find was really made. It can lie kilometres away from your point.',
  },
  paleoPosition: {
    term: 'WHERE THIS LAND WAS',
    body: 'Continents move. Their old positions are worked out from the magnetism of rocks and from the ocean floor. For the last 25 million years the models agree; further back they differ. So for deep time you see an order of magnitude instead of a number.',
  },
  pointRefresh: {
    lowTide: {
      term: '$t(pointRefresh.lowTide.badge.label)',
      body: '$t(pointRefresh.lowTide.badge.caption)',
    },
  },
};

export const ru: Russian<typeof en> = {
  a11yOpen: 'Справка: {{term}}',
  reconstruction: {
    term: 'МОГЛО ЖИТЬ В ЭТОМ МЕСТЕ',
    body: 'Эта карточка — не находка. На ней существо, которое жило в местах такого же возраста и такого же рода, а значит, могло жить и здесь. На каждой карточке отмечено, что перед вами: настоящая находка или существо, которое могло здесь жить.',
  },
  confirmedFind: {
    term: 'НАСТОЯЩАЯ НАХОДКА',
    body: 'За этой карточкой стоит настоящая окаменелость, которую нашли палеонтологи. В научной записи есть местонахождение, номер коллекции и расстояние от вашей точки.',
  },
  formation: {
    term: 'СВИТА',
    body: 'Толща слоёв, у которой есть собственное имя. Его берут с геологической карты. Если у слоя имени нет, вы увидите «—».',
  },
  environment: {
    term: 'СРЕДА',
    body: 'Условия, в которых образовалась порода: море, река, пустыня. По ним понятнее, кто мог там жить, а кто нет.',
  },
  provenance: {
    term: 'ПРОИСХОЖДЕНИЕ',
    body: 'Откуда взята запись: её источник, номер коллекции и местонахождение. Всё это можно проверить самостоятельно.',
  },
  resolved: {
    term: 'РАСПОЗНАНО',
    body: 'Скан читает в породе контур одного элемента: один скан — один элемент. На карточках это называется просто «прочитано».',
  },
  epoch: {
    term: 'ЭПОХА',
    body: 'Отрезок геохронологической шкалы, календаря Земли, у которого есть своё имя. Геологи различают эоны, эры, периоды и эпохи, от длинных к коротким. Здесь мы зовём эпохой любой из них.',
  },
  locality: {
    term: 'МЕСТОНАХОЖДЕНИЕ',
    body: 'Место, где находку сделали на самом деле. Оно может быть в нескольких километрах от вашей точки.',
  },
  paleoPosition: {
    term: 'ГДЕ БЫЛА ЭТА ЗЕМЛЯ',
    body: 'Материки движутся. Их прежние места вычисляют по магнетизму горных пород и по дну океана. За последние 25 миллионов лет модели сходятся, дальше в прошлом расходятся. Поэтому для глубокой древности вместо числа показан порядок величины.',
  },
  pointRefresh: {
    lowTide: {
      term: '$t(pointRefresh.lowTide.badge.label)',
      body: '$t(pointRefresh.lowTide.badge.caption)',
    },
  },
};
