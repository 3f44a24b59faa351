import type { PouchSummary, StoneOpenAnswer, StoneRock } from '@/contract/pouch';
import { i18n } from '@/i18n/i18n';
import { colors } from '@/tokens/palette';
import { pouchStatusText, shelfSections } from './pouchTexts';
import { stoneLoudness, stoneNextText, stoneResultFace } from './stoneResult';
import { crustFill, rockAgeText, stoneBeforeText, underText } from './stoneRock';
import { stoneRevealEndMs, stoneSize } from './stoneSize';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const t = i18n.getFixedT('en');
const age = (bottomMa: number | null, topMa: number | null, label: string | null = null) => ({
  bottomMa,
  topMa,
  label,
});
const rock = (family: string, its: StoneRock['age'] = null) => ({ family, age: its }) as StoneRock;

test.each([
  ['a small size', { width: 360, height: 640 }, { top: 24, bottom: 0 }, 217, 182],
  ['very little height', { width: 360, height: 480 }, { top: 24, bottom: 0 }, 180, 151],
  ['a large size', { width: 412, height: 892 }, { top: 24, bottom: 24 }, 260, 218],
  ['very little width', { width: 240, height: 892 }, { top: 0, bottom: 0 }, 144, 121],
])('sizes the stone for a screen with %s', (_, frame, insets, width, height) => {
  expect(stoneSize(frame, insets, 1)).toEqual({ width, height });
});

test.each([
  ['quiet', 740, 740],
  ['medium', 1044, 740],
  ['large', 1740, 740],
] as const)('calculates the duration of a %s reveal', (loudness, normal, reduced) => {
  expect(stoneRevealEndMs(loudness, false)).toBe(normal);
  expect(stoneRevealEndMs(loudness, true)).toBe(reduced);
});

test('colours a crust by its era, and leaves it neutral without an age', () => {
  for (const its of [null, age(null, 66), age(66, 66)]) {
    expect(crustFill(rock('CHALK', its))).toBe(colors.surfaceHigh);
  }
  expect(crustFill(rock('CHALK', age(100, 66)))).toBe('#7fc64e');
});

test.each([
  [null, null, ''],
  [{ origin: 'home', rock: null }, rock('CHALK'), 'Clean it here and the rock is: chalk'],
  [{ origin: 'home', rock: rock('CHALK') }, null, 'Inside: what turns up in almost any rock'],
  [{ origin: 'walk', rock: rock('COAL') }, rock('CHALK'), 'Rock from your walk: coal'],
  [
    { origin: 'walk', rock: rock('CLASTIC_UNDIFF') },
    null,
    'Rock from your walk: cemented fragments',
  ],
  [
    { origin: 'sea', rock: rock('LAVA?') },
    null,
    'Rock from your walk: not described in the source',
  ],
])('describes the possible content of %j', (stone, here, text) => {
  expect(stoneBeforeText(t, stone, here)).toBe(text);
});

test('describes the rock under the player, with its age as a name or in numbers', () => {
  expect(underText(t, null, 'en')).toBe("The rock under you isn't known yet");
  expect(underText(t, rock('CHALK'), 'en')).toBe('Under you: chalk');
  expect(rockAgeText(t, rock('CHALK', age(100, 66, 'Late Cretaceous')), 'en')).toMatch(
    /Cretaceous/,
  );
  expect(rockAgeText(t, rock('CHALK', age(100.5, 66)), 'en')).toBe('101–66.0 million years');
});

test.each([
  [{ full: true, count: 6 }, true, /full/],
  [{ full: false, count: 0 }, true, /on its way/],
  [{ full: false, count: 0 }, false, /^Empty/],
  [{ full: false, count: 2 }, false, /^Next stone: now/],
])('describes the pouch %j, with a stone pending: %s', (pouch, pending, text) => {
  const nextHomeStoneAt = '2020-01-01T00:00:00Z';
  expect(pouchStatusText(t, { nextHomeStoneAt, ...pouch } as PouchSummary, pending)).toMatch(text);
});

test('lists shelves that are not empty, with the one for any rock last', () => {
  const shelves = [
    { id: 1, caption: 'anyRock', found: 1 },
    { id: 2, caption: 'typical', found: 0 },
    { id: 3, caption: 'typical', found: 2 },
  ];
  expect(shelfSections(shelves).map(({ id }) => id)).toEqual([3, 1]);
});

const mineral = { name: { en: 'Quartz', ru: 'Кварц' }, scientific: 'SiO2', caption: 'typical' };
const answer = (result: object, rest: object = {}) =>
  ({ result, replayed: false, nextOtherRock: null, ...rest }) as unknown as StoneOpenAnswer;

test('describes the content of a stone', () => {
  const known = { ...mineral, studyLevel: 2, studySteps: 0 };
  const again = answer({ kind: 'mineral', isNew: false, factUnlocked: {}, mineral: known });
  expect(stoneResultFace(t, 'ru', again)).toMatchObject({
    title: 'Inside: Кварц',
    chip: 'Studied: 2 of 3',
    studyLevel: 2,
    studySteps: 3,
    stepFills: true,
  });
  const junk = answer({ kind: 'junk', isNew: false, junk: { name: { en: 'Key', ru: 'Ключ' } } });
  expect(stoneResultFace(t, 'en', junk)).toMatchObject({ scientific: '', studyLevel: null });
});

test.each([
  ['large', { kind: 'mineral', isNew: true }, false],
  ['medium', { kind: 'junk', isNew: true }, false],
  ['quiet', { kind: 'mineral', isNew: false }, false],
  ['quiet', { kind: 'mineral', isNew: true }, true],
])('chooses a %s celebration for %j, replayed: %s', (loudness, result, replayed) => {
  expect(stoneLoudness(answer(result, { replayed }))).toBe(loudness);
});

test('describes the distance to a different rock', () => {
  const next = answer({}, { nextOtherRock: { pointId: 'p', distanceM: 1234 } });
  expect(stoneNextText(t, 'en', next)).toMatch(/1\.2 km away$/);
  expect(stoneNextText(t, 'en', answer({}))).toBeNull();
});
