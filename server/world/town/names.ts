import type { LocalizedText } from '../../../src/contract/pouch.ts';

/** Reads lines such as "Brook Street / Ручейная улица". */
export const pairs = (text: string): LocalizedText[] =>
  text
    .trim()
    .split('\n')
    .map((line) => {
      const [en = '', ru = ''] = line.split(' / ');
      return { en, ru };
    });

export const avenueNames = pairs(`
Cretaceous Avenue / Меловой проспект
Museum Avenue / Музейный проспект
Harbour Road / Портовая дорога
Observatory Avenue / Проспект Обсерватории
Old Quarry Road / Старокаменоломенная дорога
Northern Avenue / Северный проспект
Southern Avenue / Южный проспект
Botanical Avenue / Ботанический проспект
Geologists Avenue / Проспект Геологов
Station Road / Вокзальная дорога
`);

export const streetNames = pairs(`
Ammonite Street / Аммонитовая улица
Amber Street / Янтарная улица
Anning Street / Улица Мэри Эннинг
Basalt Lane / Базальтовый переулок
Belemnite Street / Улица Белемнитов
Birch Street / Берёзовая улица
Brook Street / Ручейная улица
Chalk Lane / Меловой переулок
Clay Street / Глинистая улица
Compass Street / Компасная улица
Coral Street / Коралловая улица
Crinoid Row / Криноидный ряд
Delta Street / Улица Дельты
Dragonfly Lane / Стрекозиный переулок
Efremov Street / Улица Ефремова
Fern Street / Папоротниковая улица
Flint Lane / Кремнёвый переулок
Garden Street / Садовая улица
Geode Street / Улица Жеоды
Ginkgo Street / Улица Гинкго
Glacier Street / Ледниковая улица
Granite Street / Гранитная улица
Hammer Lane / Молоточный переулок
Heron Street / Улица Цапли
Lagoon Street / Лагунная улица
Lantern Street / Фонарная улица
Lime Street / Липовая улица
Mammoth Street / Мамонтовая улица
Marble Street / Мраморная улица
Meadow Street / Луговая улица
Mica Lane / Слюдяной переулок
Mill Street / Мельничная улица
Nautilus Street / Улица Наутилуса
Orchard Street / Улица Садов
Pebble Lane / Галечный переулок
Pine Street / Сосновая улица
Quartz Street / Кварцевая улица
Quiet Street / Тихая улица
Reed Street / Камышовая улица
Ridge Street / Нагорная улица
Sandstone Street / Песчаниковая улица
School Street / Школьная улица
Shell Street / Ракушечная улица
Spring Street / Родниковая улица
Strata Street / Улица Пластов
Sundial Street / Улица Солнечных Часов
Tide Street / Улица Приливов
Tower Street / Башенная улица
Trilobite Street / Улица Трилобитов
Willow Street / Ивовая улица
`);

export const parkNames = pairs(`
Fern Park / Папоротниковый парк
Fossil Garden / Сад окаменелостей
Mammoth Park / Мамонтов парк
Old Orchard / Старый сад
Quarry Park / Парк «Каменоломня»
Sundial Park / Парк Солнечных Часов
Willow Park / Ивовый парк
Wolf Wood / Волчий лес
`);

export const districtNames = pairs(`
Ammonite Hill / Аммонитовая Горка
Birchfield / Берёзовое Поле
Chalkside / Меловая Сторона
Fernbank / Папоротниковый Берег
Flintham / Кремнёво
Glassworks / Стеклозавод
Lower Mills / Нижние Мельницы
Mammoth Cross / Мамонтов Перекрёсток
Old Harbour / Старая Гавань
Pinewood / Сосновка
Quarryside / Каменоломни
Saltmarsh / Солончаки
Upper Mills / Верхние Мельницы
Willowbrook / Ивовый Ручей
`);

export const townNames = pairs(`
Kelva / Кельва
Amberley / Янтарное
Yothmere / Йотмер
Basalt Ferry / Базальтовый Перевоз
Strataford / Пластов Брод
Boulderwick / Валуново
Ammonby / Аммоново
Clayborough / Глиноград
Oolith / Оолит
Coral Hythe / Коралловая Пристань
Marlport / Мергельный Порт
Dunmarl / Мергельник
Fernley / Папоротниково
Eastquarry / Восточный Карьер
Flintwick / Кремнёвка
Gritstone / Песчаниково
Greensand / Зеленопесье
Ironford / Железный Брод
Hollowell / Гулкий Колодец
Jetby / Гагатово
Lower Lias / Нижний Лейас
Limeholm / Известковое
Northstone / Северокаменск
Mossbrook / Моховой Ручей
Old Tarn / Старое Озеро
Pebbleton / Галечное
Reedham / Камышин Луг
Redbank / Красный Берег
Saltby / Солёное
Shellhaven / Ракушечная Гавань
Tidemouth / Приливное
Slatebridge / Сланцев Мост
Upper Chalk / Верхний Мел
Thornmere / Терновое Озеро
Whitecliff / Белый Обрыв
Windmoor / Ветреная Пустошь
`);

export const riverNames = pairs(`
River Yoth / Река Йот
Marl Water / Мергельная
Shellbrook / Ракушечный ручей
`);

export const lakeNames = pairs(`
Mirror Pond / Зеркальный пруд
Heron Pond / Пруд Цапли
Old Clay Pit / Старый глиняный карьер
Duck Pond / Утиный пруд
`);

/** Small stone landmarks. */
export const landmarkNames = pairs(`
Old milestone / Старый верстовой камень
Drinking fountain / Питьевой фонтанчик
Stone steps / Каменная лестница
Ice Age boulder / Ледниковый валун
Garden wall / Садовая стена
Town well / Городской колодец
Sundial / Солнечные часы
Lion gate / Львиные ворота
Mosaic bench / Скамья с мозаикой
Clock tower / Часовая башня
Mason's arch / Арка каменотёсов
Quarry cart / Вагонетка из карьера
Weather station / Метеостанция
Little chapel / Часовня
Millstone / Мельничный жёрнов
Courtyard fountain / Фонтан во дворе
Library porch / Крыльцо библиотеки
Old pump / Старая колонка
Bakers' corner / Угол пекарей
Tram shelter / Трамвайный павильон
Chess tables / Шахматные столы
Retaining wall / Подпорная стена
Carved owl / Каменная сова
Signal box / Сигнальная будка
Flower stairs / Цветочная лестница
Brick kiln / Кирпичная печь
Harbour anchor / Портовый якорь
Whispering wall / Шепчущая стена
Compass stone / Камень-компас
Gate pillars / Столбы ворот
`);
