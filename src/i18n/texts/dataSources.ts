import type { Russian } from '../russian';

export const en = {
  title: 'Where the data comes from',
  intro:
    'The instrument invents nothing. Every number and every name arrives from an open scientific database, and here they all are.',
  note: 'We add nothing of our own. Where the databases are silent, so is the instrument.',
  linkA11y: 'Open {{name}} in the browser',
  licenseTextUnavailable:
    "The licence text can't be opened here. All licences are named under “Where the data comes from”.",
  osm: {
    title: 'Place names, their outlines and the way there',
    body: 'The work of the OpenStreetMap contributors, {{license}}.',
  },
  basemap: {
    title: 'The map you actually see',
    body: 'Map images by OpenFreeMap, schema by OpenMapTiles, {{license}}. They show the same OpenStreetMap data.',
  },
  macrostrat: {
    title: 'The layers underfoot',
    body: 'Macrostrat, {{license}}. The age, the rock and the name of the layer.',
    modified:
      "The data was modified: layer maps are cut to the game's grid and kept in its own form.",
  },
  sgc: {
    title: 'Layers where the world map is blank',
    body: 'The Geological Map of South America by the Colombian Geological Survey, {{license}}.',
    modified:
      "The data was modified: layer maps are cut to the game's grid and kept in its own form.",
  },
  pbdb: {
    title: 'Fossil finds and settings',
    body: 'The Paleobiology Database, {{license}}. Who was found, where, and what the place was like.',
  },
  paleoModel: {
    title: 'Where the continents used to be',
    body: 'The palaeogeographic model by Wright and co-authors, 2013, CC BY 3.0. It is named because models diverge in deep time: another one would put the same land elsewhere.',
    citation: 'Biogeosciences, 10, 1529–1541, 2013',
  },
  openMeteo: {
    title: 'Weather and sea level',
    body: 'Open-Meteo, {{license}}.',
    modified: 'The data was modified: only the numbers the game needs are taken.',
  },
  phylopic: {
    title: 'Silhouettes of creatures',
    body: "PhyloPic and its artists. The terms of each silhouette are shown on its creature's card.",
  },
};

export const ru: Russian<typeof en> = {
  title: 'Откуда данные',
  intro:
    'Прибор ничего не выдумывает. Каждое число и каждое имя приходят из открытой научной базы. Вот они все.',
  note: 'От себя мы не добавляем ничего. Где молчат базы, молчит и прибор.',
  linkA11y: 'Открыть {{name}} в браузере',
  licenseTextUnavailable:
    'Текст лицензии здесь не открыть. Все лицензии названы на экране «Откуда данные».',
  osm: {
    title: 'Названия мест, их границы и дорога к ним',
    body: 'Труд участников OpenStreetMap, {{license}}.',
  },
  basemap: {
    title: 'Карта, которую вы видите',
    body: 'Изображение карты: OpenFreeMap, схема: OpenMapTiles, {{license}}. На ней те же данные OpenStreetMap.',
  },
  macrostrat: {
    title: 'Слои под ногами',
    body: 'Macrostrat, {{license}}. Возраст слоя, его порода и название.',
    modified:
      'Данные изменены: карты слоёв нарезаны по сетке игры и хранятся в её собственном виде.',
  },
  sgc: {
    title: 'Слои там, где мировая карта пуста',
    body: 'Геологическая карта Южной Америки, Колумбийская геологическая служба, {{license}}.',
    modified:
      'Данные изменены: карты слоёв нарезаны по сетке игры и хранятся в её собственном виде.',
  },
  pbdb: {
    title: 'Окаменелости и среда',
    body: 'The Paleobiology Database, {{license}}. Кого нашли, где и каким было это место.',
  },
  paleoModel: {
    title: 'Где раньше были материки',
    body: 'Палеогеографическая модель Райт и соавторов, 2013, CC BY 3.0. Мы называем её, потому что в глубоком прошлом модели расходятся: другая поместила бы ту же землю в иное место.',
    citation: 'Biogeosciences, 10, 1529–1541, 2013',
  },
  openMeteo: {
    title: 'Погода и уровень моря',
    body: 'Open-Meteo, {{license}}.',
    modified: 'Данные изменены: взяты только нужные игре числа.',
  },
  phylopic: {
    title: 'Силуэты существ',
    body: 'PhyloPic и его художники. Условия каждого силуэта указаны на карточке существа.',
  },
};
