import { studyFact } from '@/contract/card';
import { i18n } from '@/i18n/i18n';
import { studyFactText } from './studyFactText';

const worded = (language: string, type: string, values: object, compact = false) =>
  studyFactText(i18n.getFixedT(language), studyFact.read({ step: 2, type, values }), {
    language,
    compact,
  });

const twoGroups = {
  diet: 'suspension_feeder',
  habitat: 'outer_shelf',
  dietFrom: 'Bivalvia',
  habitatFrom: 'Mollusca',
};

it.each<[string, object, string]>([
  [
    'ecology',
    { diet: 'carnivore, piscivore', habitat: 'marine' },
    'It lived in the sea and ate meat',
  ],
  [
    'ecology',
    { diet: 'carnivore', habitat: 'marine', dietFrom: ' ' },
    'It lived in the sea and ate meat',
  ],
  [
    'ecology',
    { diet: 'carnivore', habitat: 'marine', dietFrom: 'Cephalopoda', habitatFrom: 'Cephalopoda' },
    'Like all Cephalopoda, it lived in the sea and ate meat',
  ],
  [
    'ecology',
    { diet: 'carnivore', habitat: 'marine', habitatFrom: 'Cephalopoda' },
    'It ate meat. Like all Cephalopoda, it lived in the sea',
  ],
  ['ecology', { diet: 'stones', habitat: 'marine', dietFrom: 'Aves' }, 'It lived in the sea'],
  [
    'ecology',
    { diet: 'grazer', dietFrom: 'Aves' },
    'Like all Aves, it grazed on grass and low plants',
  ],
  [
    'lifespan',
    { fromMa: 150.8, toMa: 145, spanMa: 5.8 },
    'Lived on Earth for about 5.8 million years: from 151 to 145 million years ago',
  ],
  ['worldFinds', { places: 1 }, 'Paleontologists have found it in 1 place around the world'],
  ['worldFinds', { places: 37 }, 'Paleontologists have found it in 37 places around the world'],
  ['described', { year: 1822, author: ' ' }, 'Scientists have known it since 1822'],
  ['kin', { rank: 'class', name: 'Trilobita' }, 'From the class of trilobites (Trilobita)'],
  ['kin', { rank: 'class', name: 'Novelida' }, 'From the class Novelida'],
])('formats %s %j', (type, values, text) => {
  expect(worded('en', type, values)).toEqual({
    text,
    sourced: true,
    none: false,
    compactable: false,
  });
});

it.each([
  [1, 'Во всём мире палеонтологи записали 1 находку этого существа'],
  [3, 'Во всём мире палеонтологи записали 3 находки этого существа'],
  [5, 'Во всём мире палеонтологи записали 5 находок этого существа'],
])('uses the Russian plural form for %s finds', (finds, text) => {
  expect(worded('ru', 'worldFinds', { finds }).text).toBe(text);
});

it('has a shorter version only for a fact about two groups', () => {
  expect(worded('en', 'ecology', twoGroups)).toMatchObject({
    text: 'Like all Bivalvia, it strained the water for crumbs of food. Like all Mollusca, it lived in the sea, farther from the shore',
    compactable: true,
  });
  expect(worded('en', 'ecology', twoGroups, true)).toMatchObject({
    text: 'It lived in the sea, farther from the shore. Like all Bivalvia, it strained the water for crumbs of food',
    compactable: false,
  });
});

it.each<[string, object]>([
  ['none', {}],
  ['shoeSize', { cm: 40 }],
  ['ecology', { diet: 'stones', habitat: '' }],
  ['kin', { rank: 'genus', name: 'Olenellus' }],
  ['lifespan', { fromMa: 150.8 }],
  ['worldFinds', {}],
])('reports that little is known for %s %j', (type, values) => {
  expect(worded('en', type, values)).toEqual({
    text: 'Our database has little on this creature yet',
    sourced: false,
    none: true,
    compactable: false,
  });
});
