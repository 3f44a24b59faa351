import type { Russian } from '../russian';

export const en = {
  emptyHere: 'The map is blank here',
  noAgeHere: 'The map gives no age for this layer',
  fossilFree: 'Under you: {{rock}}. This kind of rock never holds fossils.',
  nearLayer: 'Layer nearby · {{distance}} {{direction}}',
  source: 'Source: {{source}}',
  rock: {
    PLUTONIC: 'magma that cooled deep underground',
    METAMORPHIC: 'rock changed by heat and pressure',
  },
  direction: {
    N: 'to the north',
    NE: 'to the northeast',
    E: 'to the east',
    SE: 'to the southeast',
    S: 'to the south',
    SW: 'to the southwest',
    W: 'to the west',
    NW: 'to the northwest',
  },
};

export const ru: Russian<typeof en> = {
  emptyHere: 'Здесь на карте пусто',
  noAgeHere: 'Возраста этого слоя на карте нет',
  fossilFree: 'Под вами {{rock}}. В такой породе окаменелостей не бывает.',
  nearLayer: 'Слой рядом · {{distance}} {{direction}}',
  source: 'Источник: {{source}}',
  rock: {
    PLUTONIC: 'магма, застывшая глубоко под землёй',
    METAMORPHIC: 'порода, которую изменили жар и давление',
  },
  direction: {
    N: 'к северу',
    NE: 'к северо-востоку',
    E: 'к востоку',
    SE: 'к юго-востоку',
    S: 'к югу',
    SW: 'к юго-западу',
    W: 'к западу',
    NW: 'к северо-западу',
  },
};
