import type { BadgeKey } from '@/contract/badgeKeys';
import type { Russian } from '../russian';

export const en = {
  walker: {
    title: 'Wayfarer',
    description: 'Counts the kilometres you walk with the scanner.',
  },
  earlyRiser: {
    title: 'Early Start',
    description: 'Counts different days on which you read a point early in the morning.',
  },
  reader: {
    title: 'Reader',
    description:
      "Counts the points you have read. Another scan of the same point doesn't add to it.",
  },
  collector: {
    title: 'Collector',
    description: "Counts the different creatures in your collection. Copies don't add to it.",
  },
  genuine: {
    title: 'The Real Thing',
    description: 'Counts cards with a real find by palaeontologists behind them.',
  },
  botanist: {
    title: 'Botanist',
    description: 'Counts the different plants in your collection.',
  },
  smallWorld: {
    title: 'Small World',
    description:
      'Counts the different tiny creatures in your collection: the ones you would need a microscope to see.',
  },
  timeLadder: {
    title: 'Time Ladder',
    description: 'Counts the different epochs whose layers you have read.',
  },
  deepestTime: {
    title: 'Deepest Time',
    description: 'Looks at the oldest layer you have read. The older it is, the higher the grade.',
  },
  steadyHand: {
    title: 'To the End',
    description: 'Counts the points you read to the end without a break.',
  },
  streak: {
    title: 'Unbroken Run',
    description: 'Counts days in a row with at least one point read.',
  },
  shoreline: {
    title: 'Shoreline',
    description: 'Counts the points you have read by the sea.',
  },
  pioneer: {
    title: 'First Finder',
    description: 'Counts the points that you were the first of all players to reach.',
  },
  rainScan: {
    title: 'Through the Rain',
    description:
      'Counts the points you read while it was raining. If you hear thunder, go indoors: the points will wait.',
  },
  nightOwl: {
    title: 'Dusk',
    description: 'Counts different evenings on which you read a point after sunset.',
  },
  loyalty: {
    title: 'Loyalty',
    description: 'Counts the points you came back to a week later or more.',
  },
  farLight: {
    title: 'Long Range',
    description: "Counts the points you read from afar, at the very edge of your scanner's range.",
  },
  firstScan: {
    title: 'First Scan',
    description: 'Given for your very first scan.',
  },
  firstCard: {
    title: 'First Card',
    description: 'Given for the first card in your collection.',
  },
  firstWalk: {
    title: 'First Walk',
    description: 'Given for your first walk with the scanner.',
  },
  sundayDawn: {
    title: 'Weekend Dawn',
    description: 'Given for a point read at dawn on a Saturday or a Sunday.',
  },
  highGround: {
    title: 'High Ground',
    description: 'Given for a point read high above the sea.',
  },
  oneHorizon: {
    title: 'One Epoch',
    description:
      'Counts different creatures from one and the same epoch. Your fullest epoch sets the grade.',
  },
  longPause: {
    title: 'Long Pause',
    description: 'Given for coming back after a week of quiet.',
  },
  anniversary: {
    title: 'Anniversary',
    description: 'Given for a card found exactly a year after your first scan.',
  },
  cleanRead: {
    title: 'Nothing Left Halfway',
    description: 'Counts the points you read to the end in a row, with none left halfway.',
  },
  snow: {
    title: 'Snow Day',
    description:
      'Counts the points you read while it was snowing. Watch out for ice, and warm your hands between scans.',
  },
  frost: {
    title: 'Frosty Day',
    description:
      'Counts the points you read at −1 °C or colder by the weather model. Dress warmly, and keep the phone warm too.',
  },
  fog: {
    title: 'In the Fog',
    description:
      'Counts the points you read in fog. The weather model sees fog only roughly, so it may not notice a thin one.',
  },
  afterStorm: {
    title: 'After the Storm',
    description:
      'Given once, for a scan within 3 hours after a thunderstorm has passed. While the storm lasts, stay indoors.',
  },
  lowTide: {
    title: 'Low Tide',
    description:
      "Counts the points by the sea that you read at low tide. Scan from the shore and don't step onto the bared bottom: the water comes back fast.",
  },
  aurora: {
    title: 'Aurora Night',
    description:
      'Counts different nights with a scan when the aurora could be visible over the place. This is a calculation from data, not a promise that you will see it.',
  },
  meteors: {
    title: 'Meteor Shower',
    description:
      'Counts meteor showers, each one once: scan on a clear night when the shower is at its height. Look up only when you are standing still.',
  },
  eclipse: {
    title: 'Eclipse',
    description:
      'Given once, for a scan while an eclipse of the Sun or the Moon is under way over the place. Never look at the Sun without eclipse glasses.',
  },
  yearCircle: {
    title: 'Year Circle',
    description:
      'Counts the four special days of the year on which you made a scan: the longest, the shortest, and the two when day equals night.',
  },
  longWalk: {
    title: 'Long Walk',
    description: 'Looks at your longest single walk. The longer it was, the higher the grade.',
  },
  newGround: {
    title: 'New Ground',
    description: 'Counts the different areas where you have read at least one point.',
  },
  fieldDays: {
    title: 'Days in the Field',
    description: 'Counts different days on which you read at least one point.',
  },
  fieldSeason: {
    title: 'Field Season',
    description:
      'Counts your days in the field within one season of the year. Your best season sets the grade.',
  },
  wholeWeek: {
    title: 'Whole Week',
    description:
      'Counts the seven weekdays on which you have read a point. They can come from any weeks.',
  },
  twelveMonths: {
    title: 'Every Month',
    description:
      'Counts the different months in which you have read a point. They can come from any years.',
  },
  greenDays: {
    title: 'In the Green',
    description: 'Counts different days on which you read a point in a park or a forest.',
  },
  freshWater: {
    title: 'Rivers and Lakes',
    description:
      'Counts the points you have read by rivers and lakes. Scan from a safe spot, away from steep banks and thin ice.',
  },
  dryBed: {
    title: 'Dry Riverbed',
    description:
      "Counts the points you have read beside riverbeds that had run dry. Don't go down into them: water can return without warning.",
  },
  viewpoint: {
    title: 'Lookout',
    description: 'Counts the different viewpoints at which you have read a point.',
  },
  summit: {
    title: 'Near the Top',
    description:
      'Counts the points you have read near the tops of hills and mountains. There is no need to climb the peak: nearby is enough.',
  },
  sunset: {
    title: 'Sunset',
    description: 'Counts different days on which you read a point at sunset.',
  },
  afterRain: {
    title: 'After the Rain',
    description:
      'Counts the points you read soon after the rain had stopped. Mind your step: wet ground is slippery.',
  },
  fullMoon: {
    title: 'Full Moon',
    description:
      'Counts different nights with a scan under a full moon and a clear sky. This is a calculation from data, so a stray cloud may disagree.',
  },
  albumsClosed: {
    title: 'Album Complete',
    description: 'Counts the album volumes you have completed.',
  },
  layerRead: {
    title: 'Layer Read',
    description:
      "Counts the layers you have read in full: every volume of the layer's album is complete.",
  },
  albumShelf: {
    title: 'Album Shelf',
    description: 'Counts the different albums in which you have opened at least one cell.',
  },
  beyondAlbum: {
    title: 'Beyond the Album',
    description: 'Counts real finds beyond the album: creatures that have no cell in it.',
  },
  oneDayAlbum: {
    title: 'In One Day',
    description: 'Given for an album completed in one day, from the first cell to the last.',
  },
  minerals: {
    title: 'Stones',
    description: 'Counts the different minerals you have found inside stones.',
  },
  rockShelf: {
    title: 'Rock Shelf',
    description: 'Counts full shelves: every mineral of one rock is found.',
  },
  oddsAndEnds: {
    title: 'Odds and Ends',
    description:
      'Counts the different odds and ends that turned up inside stones instead of minerals.',
  },
  wellStudied: {
    title: 'Stone Studied',
    description: 'Counts the minerals you have studied to the end.',
  },
  walkTasks: {
    title: 'Tasks',
    description: 'Counts the walk tasks you have completed.',
  },
  weatherTasks: {
    title: 'Weather Task',
    description: 'Counts the completed walk tasks that were set by the weather.',
  },
  chosenHour: {
    title: 'Your Hour',
    description: 'Counts different days with a walk at the hour you picked for walk calls.',
  },
  reachedGoal: {
    title: 'Road to the Goal',
    description: 'Counts the goals you have walked to and scanned.',
  },
  foundGoal: {
    title: 'Spot On',
    description: 'Counts the times a goal gave you the very creature you went there for.',
  },
  newYear: {
    title: "Year's First",
    description: 'Given for the first scan of a new year.',
  },
  thousandth: {
    title: 'Thousandth Point',
    description: 'Given for the thousandth point you read.',
  },
} satisfies Record<BadgeKey, { title: string; description: string }>;

export const ru: Russian<typeof en> = {
  walker: {
    title: 'Путник',
    description: 'Считает километры, которые вы прошли со сканером.',
  },
  earlyRiser: {
    title: 'Ранний старт',
    description: 'Считает разные дни, когда вы прочитали точку рано утром.',
  },
  reader: {
    title: 'Читатель',
    description: 'Считает прочитанные точки. Повторный скан той же точки не прибавляет.',
  },
  collector: {
    title: 'Коллекционер',
    description: 'Считает разных существ в вашей коллекции. Повторы не прибавляют.',
  },
  genuine: {
    title: 'Подлинник',
    description: 'Считает карточки, за которыми стоит настоящая находка палеонтологов.',
  },
  botanist: {
    title: 'Ботаник',
    description: 'Считает разные растения в вашей коллекции.',
  },
  smallWorld: {
    title: 'Малый мир',
    description:
      'Считает разных крошечных существ в вашей коллекции: таких, которых видно только в микроскоп.',
  },
  timeLadder: {
    title: 'Лестница времени',
    description: 'Считает разные эпохи, слои которых вы прочитали.',
  },
  deepestTime: {
    title: 'Глубже всего',
    description: 'Смотрит на самый древний из прочитанных слоёв. Чем он старше, тем выше степень.',
  },
  steadyHand: {
    title: 'До конца',
    description: 'Считает точки, которые вы дочитали до конца без перерыва.',
  },
  streak: {
    title: 'Без перерыва',
    description: 'Считает дни подряд, в каждый из которых прочитана хотя бы одна точка.',
  },
  shoreline: {
    title: 'Береговая линия',
    description: 'Считает точки, прочитанные у моря.',
  },
  pioneer: {
    title: 'Первый здесь',
    description: 'Считает точки, до которых вы добрались раньше всех игроков.',
  },
  rainScan: {
    title: 'Сквозь дождь',
    description:
      'Считает точки, прочитанные под дождём. Если гремит гром, переждите под крышей: точки никуда не денутся.',
  },
  nightOwl: {
    title: 'Сумерки',
    description: 'Считает разные вечера, когда вы прочитали точку после заката.',
  },
  loyalty: {
    title: 'Верность',
    description: 'Считает точки, к которым вы вернулись через неделю или позже.',
  },
  farLight: {
    title: 'Дальний свет',
    description: 'Считает точки, прочитанные издалека, на самом краю радиуса сканера.',
  },
  firstScan: {
    title: 'Первый скан',
    description: 'Даётся за самый первый скан.',
  },
  firstCard: {
    title: 'Первая карточка',
    description: 'Даётся за первую карточку в коллекции.',
  },
  firstWalk: {
    title: 'Первая прогулка',
    description: 'Даётся за первую прогулку со сканером.',
  },
  sundayDawn: {
    title: 'Рассвет выходного дня',
    description: 'Даётся за точку, прочитанную на рассвете в субботу или воскресенье.',
  },
  highGround: {
    title: 'Высоко над морем',
    description: 'Даётся за точку, прочитанную высоко над уровнем моря.',
  },
  oneHorizon: {
    title: 'Одна эпоха',
    description:
      'Считает разных существ из одной и той же эпохи. Степень зависит от той, что собрана лучше всех.',
  },
  longPause: {
    title: 'Долгая пауза',
    description: 'Даётся за возвращение после недели тишины.',
  },
  anniversary: {
    title: 'Годовщина',
    description: 'Даётся за карточку, найденную ровно через год после первого скана.',
  },
  cleanRead: {
    title: 'Ничего на полпути',
    description: 'Считает точки, дочитанные подряд до конца: ни одна не брошена на полпути.',
  },
  snow: {
    title: 'Снежный день',
    description:
      'Считает точки, прочитанные в снегопад. Берегитесь льда и грейте руки между сканами.',
  },
  frost: {
    title: 'Морозный день',
    description:
      'Считает точки, прочитанные при −1 °C и холоднее по модели погоды. Одевайтесь теплее и телефон держите в тепле.',
  },
  fog: {
    title: 'В тумане',
    description:
      'Считает точки, прочитанные в тумане. Модель погоды видит туман приблизительно и может не заметить лёгкий.',
  },
  afterStorm: {
    title: 'После грозы',
    description:
      'Даётся один раз, за скан в первые 3 часа после того, как прошла гроза. Пока она идёт, оставайтесь под крышей.',
  },
  lowTide: {
    title: 'Отлив',
    description:
      'Считает точки у моря, прочитанные в отлив. Сканируйте с берега и не выходите на обнажившееся дно: вода возвращается быстро.',
  },
  aurora: {
    title: 'Ночь сияния',
    description:
      'Считает разные ночи со сканом, когда над этим местом могло быть видно полярное сияние. Это расчёт по данным, а не обещание, что вы его увидите.',
  },
  meteors: {
    title: 'Звездопад',
    description:
      'Считает метеорные потоки, каждый по одному разу: сканируйте ясной ночью, когда поток на пике. Смотрите вверх, только когда стоите на месте.',
  },
  eclipse: {
    title: 'Затмение',
    description:
      'Даётся один раз, за скан во время солнечного или лунного затмения над этим местом. Никогда не смотрите на Солнце без специальных очков.',
  },
  yearCircle: {
    title: 'Круг года',
    description:
      'Считает четыре особых дня года, в которые вы сделали скан: самый длинный, самый короткий и два, когда день равен ночи.',
  },
  longWalk: {
    title: 'Долгая прогулка',
    description: 'Смотрит на самую длинную из ваших прогулок. Чем она длиннее, тем выше степень.',
  },
  newGround: {
    title: 'Новые края',
    description: 'Считает разные районы, где вы прочитали хотя бы одну точку.',
  },
  fieldDays: {
    title: 'Дни в поле',
    description: 'Считает разные дни, когда вы прочитали хотя бы одну точку.',
  },
  fieldSeason: {
    title: 'Полевой сезон',
    description: 'Считает дни в поле за одно время года. Степень зависит от вашего лучшего сезона.',
  },
  wholeWeek: {
    title: 'Вся неделя',
    description: 'Считает семь дней недели, в которые вы читали точки. Недели могут быть разными.',
  },
  twelveMonths: {
    title: 'Круглый год',
    description: 'Считает разные месяцы, в которые вы читали точки. Годы могут быть любыми.',
  },
  greenDays: {
    title: 'Среди зелени',
    description: 'Считает разные дни, когда вы прочитали точку в парке или в лесу.',
  },
  freshWater: {
    title: 'Реки и озёра',
    description:
      'Считает точки, прочитанные у рек и озёр. Сканируйте с безопасного места, подальше от обрывов и тонкого льда.',
  },
  dryBed: {
    title: 'Сухое русло',
    description:
      'Считает точки, прочитанные у пересохших русел. Не спускайтесь в русло: вода может вернуться без предупреждения.',
  },
  viewpoint: {
    title: 'Смотровая площадка',
    description: 'Считает разные смотровые площадки, у которых вы прочитали точку.',
  },
  summit: {
    title: 'У вершины',
    description:
      'Считает точки, прочитанные у вершин холмов и гор. Подниматься на саму вершину не нужно: достаточно быть рядом.',
  },
  sunset: {
    title: 'Закат',
    description: 'Считает разные дни, когда вы прочитали точку на закате.',
  },
  afterRain: {
    title: 'После дождя',
    description:
      'Считает точки, прочитанные вскоре после дождя. Смотрите под ноги: мокрая земля скользкая.',
  },
  fullMoon: {
    title: 'Полнолуние',
    description:
      'Считает разные ночи со сканом под полной луной и ясным небом. Это расчёт по данным, и случайное облако может с ним не согласиться.',
  },
  albumsClosed: {
    title: 'Альбом собран',
    description: 'Считает тома альбомов, собранные вами до конца.',
  },
  layerRead: {
    title: 'Слой прочитан',
    description: 'Считает слои, прочитанные целиком: собраны все тома альбома этого слоя.',
  },
  albumShelf: {
    title: 'Полка альбомов',
    description: 'Считает разные альбомы, где вы открыли хотя бы одну ячейку.',
  },
  beyondAlbum: {
    title: 'Сверх альбома',
    description: 'Считает настоящие находки сверх альбома: существ, для которых в нём нет ячейки.',
  },
  oneDayAlbum: {
    title: 'За один день',
    description: 'Даётся за альбом, собранный за один день, от первой ячейки до последней.',
  },
  minerals: {
    title: 'Камни',
    description: 'Считает разные минералы, найденные внутри камней.',
  },
  rockShelf: {
    title: 'Полка породы',
    description: 'Считает полные полки: найдены все минералы одной породы.',
  },
  oddsAndEnds: {
    title: 'Всякая всячина',
    description: 'Считает разную всякую всячину, которая нашлась в камнях вместо минералов.',
  },
  wellStudied: {
    title: 'Камень изучен',
    description: 'Считает минералы, изученные до конца.',
  },
  walkTasks: {
    title: 'Задания',
    description: 'Считает выполненные задания на прогулку.',
  },
  weatherTasks: {
    title: 'Погодное задание',
    description: 'Считает выполненные задания на прогулку, которые задала погода.',
  },
  chosenHour: {
    title: 'Ваш час',
    description:
      'Считает разные дни с прогулкой в тот час, который вы выбрали для приглашений на прогулку.',
  },
  reachedGoal: {
    title: 'Дорога к цели',
    description: 'Считает цели, до которых вы дошли и которые просканировали.',
  },
  foundGoal: {
    title: 'Точно в цель',
    description:
      'Считает случаи, когда на месте цели нашлось именно то существо, за которым вы шли.',
  },
  newYear: {
    title: 'Первый в году',
    description: 'Даётся за первый скан нового года.',
  },
  thousandth: {
    title: 'Тысячная точка',
    description: 'Даётся за тысячную прочитанную точку.',
  },
};
