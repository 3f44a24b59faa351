import type { LocalizedText } from '../../src/contract/pouch.ts';

type City = { name: LocalizedText; lat: number; lng: number };

const rows = `
Moscow / Москва / 55.75 37.62
Saint Petersburg / Санкт-Петербург / 59.94 30.31
Novosibirsk / Новосибирск / 55.03 82.92
Yekaterinburg / Екатеринбург / 56.84 60.61
Kazan / Казань / 55.79 49.12
Vladivostok / Владивосток / 43.12 131.89
Irkutsk / Иркутск / 52.29 104.28
Yakutsk / Якутск / 62.03 129.73
Murmansk / Мурманск / 68.97 33.08
Krasnodar / Краснодар / 45.04 38.98
London / Лондон / 51.51 -0.13
Paris / Париж / 48.86 2.35
Berlin / Берлин / 52.52 13.40
Madrid / Мадрид / 40.42 -3.70
Rome / Рим / 41.90 12.50
Vienna / Вена / 48.21 16.37
Warsaw / Варшава / 52.23 21.01
Kyiv / Киев / 50.45 30.52
Minsk / Минск / 53.90 27.57
Helsinki / Хельсинки / 60.17 24.94
Stockholm / Стокгольм / 59.33 18.07
Oslo / Осло / 59.91 10.75
Dublin / Дублин / 53.35 -6.26
Lisbon / Лиссабон / 38.72 -9.14
Athens / Афины / 37.98 23.73
Istanbul / Стамбул / 41.01 28.98
Tbilisi / Тбилиси / 41.72 44.79
Astana / Астана / 51.17 71.43
Tashkent / Ташкент / 41.31 69.28
Ulaanbaatar / Улан-Батор / 47.92 106.92
Beijing / Пекин / 39.90 116.41
Shanghai / Шанхай / 31.23 121.47
Tokyo / Токио / 35.68 139.69
Seoul / Сеул / 37.57 126.98
Delhi / Дели / 28.61 77.21
Mumbai / Мумбаи / 19.08 72.88
Bangkok / Бангкок / 13.76 100.50
Singapore / Сингапур / 1.35 103.82
Jakarta / Джакарта / -6.21 106.85
Manila / Манила / 14.60 120.98
Tehran / Тегеран / 35.69 51.39
Dubai / Дубай / 25.20 55.27
Cairo / Каир / 30.04 31.24
Lagos / Лагос / 6.52 3.38
Nairobi / Найроби / -1.29 36.82
Cape Town / Кейптаун / -33.92 18.42
Casablanca / Касабланка / 33.57 -7.59
New York / Нью-Йорк / 40.71 -74.01
Los Angeles / Лос-Анджелес / 34.05 -118.24
San Francisco / Сан-Франциско / 37.77 -122.42
Chicago / Чикаго / 41.88 -87.63
Denver / Денвер / 39.74 -104.99
Houston / Хьюстон / 29.76 -95.37
Toronto / Торонто / 43.65 -79.38
Vancouver / Ванкувер / 49.28 -123.12
Calgary / Калгари / 51.05 -114.07
Anchorage / Анкоридж / 61.22 -149.90
Mexico City / Мехико / 19.43 -99.13
Bogotá / Богота / 4.71 -74.07
Lima / Лима / -12.05 -77.04
São Paulo / Сан-Паулу / -23.55 -46.63
Buenos Aires / Буэнос-Айрес / -34.60 -58.38
Santiago / Сантьяго / -33.45 -70.67
Sydney / Сидней / -33.87 151.21
Melbourne / Мельбурн / -37.81 144.96
Perth / Перт / -31.95 115.86
Auckland / Окленд / -36.85 174.76
Reykjavik / Рейкьявик / 64.15 -21.94
`;

/** Real cities, shown at low zoom levels. */
export const cities: readonly City[] = rows
  .trim()
  .split('\n')
  .map((row) => {
    const [en = '', ru = '', place = ''] = row.split(' / ');
    const [lat = 0, lng = 0] = place.split(' ').map(Number);
    return { name: { en, ru }, lat, lng };
  });
