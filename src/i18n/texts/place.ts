import type { Russian } from '../russian';

export const en = {
  block: {
    readings: 'READINGS',
    finds: 'Found here · {{count}}',
  },
  field: {
    environment: 'WHAT IT WAS',
  },
  where: {
    kindSite: '{{kind}}, point inside',
    site: 'The point sits inside this area',
    kindNearby: '{{kind}}, {{distance}} to the {{direction}}',
    nearby: '{{distance}} to the {{direction}} of here',
    kindNearbyNoBearing: '{{kind}}, {{distance}} away',
    nearbyNoBearing: '{{distance}} from here',
    kindSettlement: '{{kind}}, point within',
    settlement: 'The point sits within the settlement',
    adminCountry: 'Placed at country level',
    adminRegion: 'Placed within this region',
    adminLocal: 'Placed within this district',
  },
  paleo: {
    line: 'This land lay about {{distance}} to the {{direction}}',
    lineDeep: 'This land lay {{magnitude}} to the {{direction}}',
    lineUnmoved: 'This land has barely moved',
    age: '{{age}} MA AGO',
    deepNote:
      "At this depth of time the accepted models disagree — sometimes twofold. We won't pretend that's settled.",
    basisFormation: 'Position taken from a find in the {{formation}} layer, {{distance}} away',
    basisRecord: 'Position taken from record no. {{id}}, {{distance}} away',
    model: '{{model}} model',
    modelUnknown: 'Position model not named',
    magnitude: {
      hundreds: 'hundreds of kilometres',
      thousands: 'thousands of kilometres',
      manyThousands: 'many thousands of kilometres',
    },
  },
  headline: {
    join: '{{a}} · {{b}}',
    unnamed: 'Unnamed spot',
  },
  empty: {
    paleo: 'The age of the layers here is known too roughly to work out where this land was.',
    finds: 'Nothing from this point made it into the album. An empty layer is a reading too.',
  },
};

export const ru: Russian<typeof en> = {
  block: {
    readings: 'ПОКАЗАНИЯ',
    finds: 'Найдено здесь · {{count}}',
  },
  field: {
    environment: 'ЧТО ЗДЕСЬ БЫЛО',
  },
  where: {
    kindSite: '{{kind}}, точка внутри',
    site: 'Точка лежит внутри этого места',
    kindNearby: '{{kind}}, {{distance}} к {{direction}}',
    nearby: '{{distance}} к {{direction}} отсюда',
    kindNearbyNoBearing: '{{kind}}, {{distance}} отсюда',
    nearbyNoBearing: '{{distance}} отсюда',
    kindSettlement: '{{kind}}, точка в границах',
    settlement: 'Точка в границах населённого пункта',
    adminCountry: 'Место известно с точностью до страны',
    adminRegion: 'Место известно с точностью до региона',
    adminLocal: 'Место известно с точностью до района',
  },
  paleo: {
    line: 'Эта земля лежала примерно на {{distance}} {{direction}}',
    lineDeep: 'Эта земля лежала на {{magnitude}} {{direction}}',
    lineUnmoved: 'Эта земля почти не сдвинулась',
    age: '{{age}} МЛН ЛЕТ НАЗАД',
    deepNote:
      'Для такой глубокой древности принятые модели расходятся, порой вдвое. Не будем делать вид, что ответ уже есть.',
    basisFormation: 'Положение взято по находке в слое «{{formation}}», {{distance}} отсюда',
    basisRecord: 'Положение взято из записи № {{id}}, {{distance}} отсюда',
    model: 'Модель {{model}}',
    modelUnknown: 'Модель движения материков не названа',
    magnitude: {
      hundreds: 'сотни километров',
      thousands: 'тысячи километров',
      manyThousands: 'многие тысячи километров',
    },
  },
  headline: {
    join: '{{a}} · {{b}}',
    unnamed: 'Место без имени',
  },
  empty: {
    paleo: 'Возраст слоёв здесь известен слишком приблизительно, чтобы понять, где была эта земля.',
    finds: 'Из этой точки в альбом ничего не попало. Пустой слой — тоже показание.',
  },
};
