/**
 * Russian texts about a place: what it is, how far away it lies and where its land once was. In
 * `where`, the variants starting with `kind` need a known kind of place, and those ending in
 * `NoBearing` do without a direction. There `direction` follows «к» and must be in the dative, «к
 * северу»; in `paleo` no preposition precedes it, so the value must bring its own form. `lineDeep`
 * replaces the distance with a `magnitude` in words, which completes «лежала на», as in «на сотни
 * километров».
 */
export const place = {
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
