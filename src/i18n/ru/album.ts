/**
 * Builds the Russian texts of the album screen and the names of the albums. A name is looked up by
 * the layer's English name and then by one of the four keys of this type: sea, land, shore, or the
 * bare period. `names` composes the four from a tuple of adjective forms, and `qualified` adds a
 * word of depth to the result. The tuples are constants that `album` reads while the module loads,
 * so they have to stand above it. `ru` takes the finished object as its `album` section.
 */
type AlbumNames = { MARINE: string; TERRESTRIAL: string; MARGINAL: string; ANY: string };

/** The period's adjective in its three genders, and the period's own name. */
type Period = [neuter: string, feminine: string, masculine: string, name: string];

/**
 * The order of the forms matters, and the compiler can't check it, since all four are strings.
 * This one gives «Голоценовое море», «Голоценовая суша», «Голоценовый берег» and «Голоцен».
 */
const holocene: Period = ['Голоценовое', 'Голоценовая', 'Голоценовый', 'Голоцен'];
const pleistocene: Period = ['Плейстоценовое', 'Плейстоценовая', 'Плейстоценовый', 'Плейстоцен'];
const pliocene: Period = ['Плиоценовое', 'Плиоценовая', 'Плиоценовый', 'Плиоцен'];
const miocene: Period = ['Миоценовое', 'Миоценовая', 'Миоценовый', 'Миоцен'];
const oligocene: Period = ['Олигоценовое', 'Олигоценовая', 'Олигоценовый', 'Олигоцен'];
const eocene: Period = ['Эоценовое', 'Эоценовая', 'Эоценовый', 'Эоцен'];
const paleocene: Period = ['Палеоценовое', 'Палеоценовая', 'Палеоценовый', 'Палеоцен'];
/**
 * From here on the period has no noun of its own, so its name is the masculine adjective with
 * «период». Two keys share this tuple, the late and the early Cretaceous.
 */
const cretaceous: Period = ['Меловое', 'Меловая', 'Меловой', 'Меловой период'];
const jurassic: Period = ['Юрское', 'Юрская', 'Юрский', 'Юрский период'];
const triassic: Period = ['Триасовое', 'Триасовая', 'Триасовый', 'Триасовый период'];
const permian: Period = ['Пермское', 'Пермская', 'Пермский', 'Пермский период'];
/**
 * Serves both Pennsylvanian, the upper layer, and Mississippian, the lower one.
 */
const carboniferous: Period = [
  'Каменноугольное',
  'Каменноугольная',
  'Каменноугольный',
  'Каменноугольный период',
];
const devonian: Period = ['Девонское', 'Девонская', 'Девонский', 'Девонский период'];
/**
 * Four layers share this period, so its qualifiers need a third step, «глубже всех», after
 * «глубже» and «ещё глубже».
 */
const silurian: Period = ['Силурийское', 'Силурийская', 'Силурийский', 'Силурийский период'];
const ordovician: Period = ['Ордовикское', 'Ордовикская', 'Ордовикский', 'Ордовикский период'];
/**
 * Seven keys lead here but stand for four layers: the third and second series are listed under
 * several spellings.
 */
const cambrian: Period = ['Кембрийское', 'Кембрийская', 'Кембрийский', 'Кембрийский период'];
/**
 * The oldest period with a sea, a land and a shore. The older entries of `album.name` have the
 * bare name alone.
 */
const ediacaran: Period = ['Эдиакарское', 'Эдиакарская', 'Эдиакарский', 'Эдиакарский период'];

/**
 * The nouns decide which form goes where: «море» is neuter, «суша» feminine, «берег» masculine.
 * Exchanging a noun for one of another gender means taking another element of the tuple.
 */
function names([neuter, feminine, masculine, name]: Period): AlbumNames {
  return {
    MARINE: `${neuter} море`,
    TERRESTRIAL: `${feminine} суша`,
    MARGINAL: `${masculine} берег`,
    ANY: name,
  };
}

/** Tells apart the albums of one period: the older the layer, the deeper it lies. */
function qualified(period: Period, qualifier: string): AlbumNames {
  // Starting from the plain names keeps both variants the same up to the comma.
  const plain = names(period);
  // The qualifier follows a comma and is a comparative that doesn't change with gender, so one
  // word suits all four names: «Юрское море, глубже» and «Юрский период, глубже».
  return {
    MARINE: `${plain.MARINE}, ${qualifier}`,
    TERRESTRIAL: `${plain.TERRESTRIAL}, ${qualifier}`,
    MARGINAL: `${plain.MARGINAL}, ${qualifier}`,
    ANY: `${plain.ANY}, ${qualifier}`,
  };
}

/**
 * In `name`, layers of one period read alike: late and early Cretaceous are both «Меловое море».
 * `nameQualified` separates them, turning the early one into «Меловое море, глубже». The youngest
 * layer of a period has no entry there, nor has a period with a single layer, so a lookup needs
 * `name` to fall back on. Different spellings of one layer, such as Miaolingian and Series 3, must
 * keep the same qualifier. From Cryogenian down, `ANY` is the one key present.
 */
export const album = {
  title: 'Альбом',
  volume: 'том {{n}}',
  volumeChip: 'Том {{n}}',
  volumeLocked: 'Откроется, когда вы соберёте том {{n}}',
  closedTag: 'собран',
  ageRange: '{{from}}–{{to}} млн лет',
  hero: {
    subline: 'Где-то на Земле',
  },
  continent: {
    SOA: 'Южная Америка',
    NOA: 'Северная Америка',
    EUR: 'Европа',
    ASI: 'Азия',
    AFR: 'Африка',
    AUS: 'Австралия',
    ATA: 'Антарктида',
    OCE: 'Острова Океании',
    IOC: 'Острова Индийского океана',
  },
  extra: {
    title: 'Сверх альбома',
  },
  cell: {
    unknown: 'Ещё не встречали',
  },
  others: {
    title: 'Другие альбомы',
  },
  early: {
    title: 'Ранние находки',
    subline: 'Карточки, найденные до появления альбомов',
  },
  empty: {
    hint: 'Альбом пока пуст. Просканируйте точку, и откроется первая ячейка.',
  },
  noKey: {
    title: 'Альбом появится после первого скана',
    hint: 'Прибор прочитает слой у вас под ногами и заведёт для него альбом.',
  },
  error: {
    hint: 'Нет связи, альбом не открылся.',
    retry: 'Повторить',
  },
  locked: {
    title: 'Кто это?',
    layer: 'Живёт в слое: {{album}}',
    cta: 'Найти точки',
  },
  tabCounter: {
    a11y: 'Альбом «{{name}}»: {{x}} из {{y}}',
  },
  cover: {
    a11y: 'Обложка. {{album}}: {{x}} из {{y}}',
    a11y_one: 'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящая находка сверх альбома',
    a11y_few: 'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящие находки сверх альбома',
    a11y_many: 'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящих находок сверх альбома',
    a11y_other:
      'Обложка. {{album}}: {{x}} из {{y}} и ещё {{count}} настоящей находки сверх альбома',
  },
  other: {
    hint: 'Эти ячейки видны, когда вы сканируете в области этого альбома.',
  },
  assemblies: {
    subline: 'Редкие существа: собраны не все части',
  },
  name: {
    Holocene: names(holocene),
    Pleistocene: names(pleistocene),
    Pliocene: names(pliocene),
    Miocene: names(miocene),
    Oligocene: names(oligocene),
    Eocene: names(eocene),
    Paleocene: names(paleocene),
    'Late Cretaceous': names(cretaceous),
    'Early Cretaceous': names(cretaceous),
    'Late Jurassic': names(jurassic),
    'Middle Jurassic': names(jurassic),
    'Early Jurassic': names(jurassic),
    'Late Triassic': names(triassic),
    'Middle Triassic': names(triassic),
    'Early Triassic': names(triassic),
    Lopingian: names(permian),
    Guadalupian: names(permian),
    Cisuralian: names(permian),
    Pennsylvanian: names(carboniferous),
    Mississippian: names(carboniferous),
    'Late Devonian': names(devonian),
    'Middle Devonian': names(devonian),
    'Early Devonian': names(devonian),
    Pridoli: names(silurian),
    Ludlow: names(silurian),
    Wenlock: names(silurian),
    Llandovery: names(silurian),
    'Late Ordovician': names(ordovician),
    'Middle Ordovician': names(ordovician),
    'Early Ordovician': names(ordovician),
    Furongian: names(cambrian),
    Miaolingian: names(cambrian),
    'Cambrian Series 3': names(cambrian),
    'Series 3': names(cambrian),
    'Cambrian Series 2': names(cambrian),
    'Series 2': names(cambrian),
    Terreneuvian: names(cambrian),
    Ediacaran: names(ediacaran),
    Cryogenian: { ANY: 'Криогений' },
    Tonian: { ANY: 'Тоний' },
    Stenian: { ANY: 'Стений' },
    Ectasian: { ANY: 'Эктазий' },
    Calymmian: { ANY: 'Калимий' },
    Statherian: { ANY: 'Статерий' },
    Orosirian: { ANY: 'Орозирий' },
    Rhyacian: { ANY: 'Риасий' },
    Siderian: { ANY: 'Сидерий' },
    Neoarchean: { ANY: 'Неоархей' },
    Mesoarchean: { ANY: 'Мезоархей' },
    Paleoarchean: { ANY: 'Палеоархей' },
    Eoarchean: { ANY: 'Эоархей' },
    Hadean: { ANY: 'Катархей' },
  },
  nameQualified: {
    'Early Cretaceous': qualified(cretaceous, 'глубже'),
    'Middle Jurassic': qualified(jurassic, 'глубже'),
    'Early Jurassic': qualified(jurassic, 'ещё глубже'),
    'Middle Triassic': qualified(triassic, 'глубже'),
    'Early Triassic': qualified(triassic, 'ещё глубже'),
    Guadalupian: qualified(permian, 'глубже'),
    Cisuralian: qualified(permian, 'ещё глубже'),
    Mississippian: qualified(carboniferous, 'глубже'),
    'Middle Devonian': qualified(devonian, 'глубже'),
    'Early Devonian': qualified(devonian, 'ещё глубже'),
    Ludlow: qualified(silurian, 'глубже'),
    Wenlock: qualified(silurian, 'ещё глубже'),
    Llandovery: qualified(silurian, 'глубже всех'),
    'Middle Ordovician': qualified(ordovician, 'глубже'),
    'Early Ordovician': qualified(ordovician, 'ещё глубже'),
    Miaolingian: qualified(cambrian, 'глубже'),
    'Cambrian Series 3': qualified(cambrian, 'глубже'),
    'Series 3': qualified(cambrian, 'глубже'),
    'Cambrian Series 2': qualified(cambrian, 'ещё глубже'),
    'Series 2': qualified(cambrian, 'ещё глубже'),
    Terreneuvian: qualified(cambrian, 'глубже всех'),
  },
};
