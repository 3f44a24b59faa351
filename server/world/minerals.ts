import type { LocalizedText } from '../../src/contract/pouch.ts';
import { pairs } from './town/names.ts';

export type MineralRule = {
  id: string;
  name: LocalizedText;
  scientific: string;
  facts: LocalizedText[];
};
export type ShelfRule = {
  id: string;
  name: LocalizedText;
  rockKeys: string[];
  minerals: MineralRule[];
};
export type JunkRule = { id: string; name: LocalizedText; icon: string; fact: LocalizedText };

/** Entries are separated by blank lines. Each has a line of cells, then its facts. */
const entries = (text: string) =>
  text
    .trim()
    .split('\n\n')
    .map((entry) => {
      const [cells = '', ...facts] = entry.split('\n');
      return { cells: cells.split(' / '), facts: pairs(facts.join('\n')) };
    });

const minerals = (text: string): MineralRule[] =>
  entries(text).map(({ cells: [en = '', ru = '', scientific = ''], facts }) => ({
    id: en.toLowerCase(),
    name: { en, ru },
    scientific,
    facts,
  }));

/** Each find of a mineral reveals one more fact, up to this many. */
export const studySteps = 3;

/** One shelf per family of rocks. The last holds minerals that occur anywhere. */
export const shelves: readonly ShelfRule[] = [
  {
    id: 'limestone',
    name: { en: 'Limestone and chalk', ru: 'Известняк и мел' },
    rockKeys: ['LIMESTONE', 'CHALK', 'MARBLE_QUARTZITE', 'EVAPORITE'],
    minerals: minerals(`
Calcite / Кальцит / CaCO₃
It fizzes under a drop of vinegar. / Шипит под каплей уксуса.
A clear crystal shows everything twice. / Прозрачный кристалл показывает всё вдвойне.
Trilobites saw through lenses of calcite. / Глаза трилобитов состояли из линз кальцита.

Aragonite / Арагонит / CaCO₃
The same stuff as calcite, built another way. / То же вещество, что кальцит, но сложенное иначе.
Mother-of-pearl is made of it. / Из него состоит перламутр.
With time it turns into calcite. / Со временем превращается в кальцит.

Gypsum / Гипс / CaSO₄·2H₂O
A fingernail can scratch it. / Его царапает ноготь.
It is left behind when a sea dries up. / Остаётся там, где высохло море.
The longest crystals on Earth are gypsum: over 11 metres. / Самые длинные кристаллы Земли — гипсовые, больше 11 метров.

Celestine / Целестин / SrSO₄
Its name means sky blue. / Его имя значит «небесный».
It gives fireworks their red. / Благодаря ему фейерверки бывают красными.
Some tiny sea creatures build their skeletons of it. / Некоторые крошечные обитатели моря строят из него скелет.
`),
  },
  {
    id: 'sandstone',
    name: { en: 'Sandstone and gravel', ru: 'Песчаник и гравий' },
    rockKeys: ['SANDSTONE', 'CONGLOMERATE', 'UNDIFFERENTIATED', 'CHERT'],
    minerals: minerals(`
Quartz / Кварц / SiO₂
Most sand on most beaches is quartz. / Почти весь песок на пляжах — кварц.
Squeeze it and it gives off a little electricity. / Если его сжать, он даёт немного электричества.
A sliver of it keeps time in a wristwatch. / Его пластинка отмеряет время в наручных часах.

Agate / Агат / SiO₂
Its bands grew one after another, from the wall inwards. / Его полосы росли одна за другой, от стенки внутрь.
No two agates have the same pattern. / Двух агатов с одним рисунком не бывает.
Wood can turn into agate and keep its rings. / Дерево может стать агатом и сохранить годовые кольца.

Glauconite / Глауконит / (K,Na)(Fe,Al,Mg)₂(Si,Al)₄O₁₀(OH)₂
It colours sandstone green. / Он красит песчаник в зелёный.
It forms only on the sea floor, very slowly. / Возникает только на морском дне, очень медленно.
Painters used it to paint faces. / Художники писали им лица.

Garnet / Гранат / X₃Y₂(SiO₄)₃
It is hard enough for sandpaper. / Он так твёрд, что годится для наждачной бумаги.
Rivers gather it into dark red streaks. / Реки собирают его в тёмно-красные полосы.
It formed kilometres below the ground. / Он возник в километрах под землёй.
`),
  },
  {
    id: 'shale',
    name: { en: 'Clay, shale and coal', ru: 'Глина, сланец и уголь' },
    rockKeys: ['SHALE', 'COAL'],
    minerals: minerals(`
Pyrite / Пирит / FeS₂
It is called fool’s gold. / Его зовут золотом дураков.
It grows in perfect cubes by itself. / Он сам растёт ровными кубами.
Whole ammonites have turned into it. / В него превращались целые аммониты.

Siderite / Сидерит / FeCO₃
Round lumps of it often hide a fossil. / Его круглые комки часто прячут окаменелость.
Iron was smelted from it. / Из него выплавляли железо.
It needs water without air to form. / Чтобы он возник, нужна вода без воздуха.

Jet / Гагат / C
It is wood that sank into a sea of mud. / Это дерево, утонувшее в морском иле.
It is so light that it almost floats. / Он так лёгок, что почти не тонет.
Rubbed, it draws bits of paper. / Натёртый, он притягивает бумажки.
`),
  },
  {
    id: 'fire',
    name: { en: 'Rocks born of fire', ru: 'Камни, рождённые огнём' },
    rockKeys: [
      'GRANITE',
      'BASALT',
      'FELSIC_VOLCANIC',
      'PLUTONIC_MAFIC',
      'GNEISS_SCHIST',
      'METAMORPHIC_UNDIFF',
    ],
    minerals: minerals(`
Feldspar / Полевой шпат / KAlSi₃O₈
More than half of the Earth’s crust is feldspar. / Больше половины земной коры — полевые шпаты.
It makes granite pink. / От него гранит бывает розовым.
As it weathers it turns into clay. / Выветриваясь, он превращается в глину.

Mica / Слюда / KAl₂(AlSi₃O₁₀)(OH)₂
It splits into sheets thinner than paper. / Она расщепляется на листы тоньше бумаги.
Windows were once made of it. / Из неё когда-то делали окна.
It glitters in make-up. / Она блестит в косметике.

Olivine / Оливин / (Mg,Fe)₂SiO₄
It came from the mantle, with the lava. / Его вынесла из мантии лава.
Some beaches are green with it. / Некоторые пляжи от него зелёные.
It falls from the sky too, in meteorites. / Он падает и с неба, в метеоритах.

Tourmaline / Турмалин / XY₃Z₆(T₆O₁₈)(BO₃)₃V₃W
One crystal can have three colours. / В одном кристалле бывает три цвета.
Warm it and its ends are charged. / Если его нагреть, концы заряжаются.
It holds boron, brought by hot water. / В нём есть бор, принесённый горячей водой.
`),
  },
  {
    id: 'anyRock',
    name: { en: 'Found in any rock', ru: 'Встречается в любой породе' },
    rockKeys: [],
    minerals: minerals(`
Limonite / Лимонит / FeO(OH)·nH₂O
It is rust, more or less. / В сущности это ржавчина.
Ochre is coloured by it. / Он придаёт цвет охре.
People painted caves with it 40,000 years ago. / Им расписывали пещеры 40 000 лет назад.

Opal / Опал / SiO₂·nH₂O
Its colours come from tiny spheres, not from paint. / Его цвета дают крошечные шарики, а не краска.
It holds water. / Внутри него вода.
Whole dinosaur bones have turned into opal. / В опал превращались целые кости динозавров.
`),
  },
];

/** Worthless things that a pocket can contain instead of a mineral. */
export const junkRules: readonly JunkRule[] = entries(`
bottleCap / bottle-soda-classic-outline / Bottle cap / Крышка от бутылки
A future fossil of our own age. / Будущая окаменелость нашего времени.

brick / wall / Bit of brick / Кусочек кирпича
Clay that people turned back into stone. / Глина, которую люди снова сделали камнем.

seaGlass / glass-fragile / Worn glass / Обкатанное стекло
Sand, melted and polished by waves. / Песок, расплавленный и отшлифованный волнами.

button / circle-double / Button / Пуговица
The old ones were cut from shells. / Старые вырезали из ракушек.

key / key-variant / Rusty key / Ржавый ключ
Nobody knows what it opened. / Никто не знает, что он открывал.

screw / screw-flat-top / Screw / Винтик
Iron, on its way back to ore. / Железо на пути обратно в руду.
`).map(({ cells: [id = '', icon = '', en = '', ru = ''], facts }) => ({
  id,
  icon,
  name: { en, ru },
  fact: facts[0]!,
}));

export const shelfOfRock = (rockKey: string | null): ShelfRule =>
  shelves.find((shelf) => rockKey !== null && shelf.rockKeys.includes(rockKey)) ?? shelves.at(-1)!;
