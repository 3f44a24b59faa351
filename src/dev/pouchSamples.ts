import type {
  PouchAnswer,
  PouchStack,
  PouchStone,
  StoneCollectionAnswer,
  StoneMineral,
  StoneOpenAnswer,
  StoneRock,
} from '@/contract/pouch';

const createdAt = '2026-05-01T08:00:00Z';

const rock = (family: string, label: string, bottomMa: number, topMa: number): StoneRock => ({
  family,
  shelfId: 'lime',
  caption: 'typical',
  unitName: null,
  formationName: null,
  age: { label, bottomMa, topMa },
});

export const chalk = rock('CHALK', 'Late Cretaceous', 100, 66);
const stone = (id: string, its: StoneRock | null, origin = 'walk'): PouchStone => ({
  id,
  origin,
  createdAt,
  rock: its,
});

const stack = (cardId: string, name: string, its: Partial<PouchStack>): PouchStack => ({
  cardId,
  cardKey: cardId,
  name,
  figure: null,
  age: { firstMa: 150, lastMa: 80 },
  step: 1,
  count: 1,
  need: 2,
  ready: false,
  finds: 1,
  reconstructions: 0,
  ...its,
});

/** Some hours from now. */
const nextHomeStoneAt = new Date(Date.now() + 7.3 * 3600 * 1000).toISOString();
const counters = { count: 4, cap: 6, full: false, nextHomeStoneAt };

export const samplePouch: PouchAnswer = {
  ...counters,
  stones: [
    stone('home', null, 'home'),
    stone('sandstone', rock('SANDSTONE', 'Devonian', 419, 359)),
    stone('gneiss', rock('GNEISS_SCHIST', 'Paleoproterozoic', 2500, 1600)),
    stone('plain', null),
  ],
  here: chalk,
  samples: [
    stack('a', 'Ichthyosaurus', { count: 2, ready: true, giftWaiting: 1, neededBy: ['heron'] }),
    stack('b', 'Parapuzosia', {
      step: 2,
      count: 3,
      need: 4,
      age: { firstMa: 90, lastMa: 70 },
      neededBy: ['heron'],
    }),
    stack('c', 'Белемнителла', {
      age: { firstMa: null, lastMa: null },
      giftWaiting: 2,
      onShelf: 1,
    }),
    stack('d', 'Trilobita', { step: 3, count: 5, need: null }),
  ],
  readyCount: 1,
};

const mineral = (id: string, en: string, ru: string, studyLevel: number): StoneMineral => ({
  id,
  found: studyLevel > 0,
  name: { en, ru },
  scientific: 'KAl₂(AlSi₃O₁₀)(OH)₂',
  caption: 'typical',
  studyLevel,
  studySteps: 3,
  facts: [
    { en: 'It splits into sheets.', ru: 'Она расщепляется на листы.' },
    { en: 'Windows were made of it.', ru: 'Из неё делали окна.' },
  ].slice(0, studyLevel),
});

export const mica = mineral('mica', 'Mica', 'Слюда', 1);
const key = {
  id: 'key',
  icon: 'key-variant',
  name: { en: 'Rusty key', ru: 'Ржавый ключ' },
  fact: { en: 'Nobody knows what it opened.', ru: 'Никто не знает, что он открывал.' },
};

export const sampleStones: StoneCollectionAnswer = {
  pouch: counters,
  mineralsFound: 3,
  shelves: [
    {
      id: 'fire',
      caption: 'typical',
      name: { en: 'Rocks born of fire', ru: 'Камни, рождённые огнём' },
      found: 2,
      total: 5,
      minerals: [
        mineral('feldspar', 'Feldspar', 'Полевой шпат', 3),
        mica,
        mineral('olivine', 'Olivine', 'Оливин', 0),
        mineral('quartz', 'Quartz', 'Кварц', 0),
        mineral('tourmaline', 'Tourmaline', 'Турмалин', 0),
      ],
    },
    {
      id: 'anyRock',
      caption: 'anyRock',
      name: { en: 'Any', ru: 'Любая' },
      found: 1,
      total: 2,
      minerals: [mineral('opal', 'Opal', 'Опал', 2), mineral('limonite', 'Limonite', 'Лимонит', 0)],
    },
  ],
  junk: { found: 1, items: [key] },
};

export const sampleOpened: StoneOpenAnswer = {
  stone: { id: 'sandstone' },
  pouch: counters,
  result: { kind: 'mineral', isNew: true, mineral: mica, factUnlocked: {} },
  replayed: false,
  xpGained: 30,
  rock: chalk,
  nextOtherRock: { pointId: 'p', distanceM: 1234 },
  scanner: null,
};
