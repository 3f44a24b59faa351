import { QueryObserver } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import type { Card } from '@/contract/card';
import type {
  PouchAnswer,
  PouchStack,
  PouchStone,
  StoneCollectionAnswer,
  StoneMineral,
  StoneOpenAnswer,
  StudyAnswer,
} from '@/contract/pouch';
import {
  applyScanPouchStone,
  applyScanStudySample,
  applyStoneOpened,
  applyStudyResult,
  dropPouchStone,
  POUCH_KEY,
  type PouchEntry,
  STONES_KEY,
  type StonesEntry,
} from './pouchCache';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const pouchKey = [...POUCH_KEY, 'en'];
const counters = { count: 1, cap: 2, full: false, nextHomeStoneAt: '2026-05-02T08:00:00Z' };
const stone = (id: string): PouchStone => ({ id, origin: 'walk', createdAt: '', rock: null });
const stack = (cardId: string, ready = false) =>
  ({ cardId, cardKey: `key-${cardId}`, step: 1, count: 1, need: 2, ready }) as PouchStack;
const mineral = (id: string, found = false) => ({ id, found, studyLevel: 0 }) as StoneMineral;
const junk = (id: string, icon = 'can') => ({
  id,
  icon,
  name: { ru: '', en: '' },
  fact: { ru: '', en: '' },
});

const pouch = (): PouchAnswer => ({
  ...counters,
  stones: [stone('a')],
  here: null,
  samples: [stack('x'), stack('y', true)],
  readyCount: 1,
});
const stones = () =>
  ({
    pouch: counters,
    mineralsFound: 1,
    shelves: [
      { id: 'one', found: 0, minerals: [mineral('quartz')] },
      { id: 'two', found: 1, minerals: [mineral('gold', true)] },
    ],
    junk: { found: 1, items: [junk('tin')] },
  }) as unknown as StoneCollectionAnswer;

const pouchNow = () => queryClient.getQueryData<PouchEntry>(pouchKey)?.pouch;
const stonesNow = () => queryClient.getQueryData<StonesEntry>(STONES_KEY)?.stones;
const isStale = (key: readonly unknown[]) => queryClient.getQueryState(key)?.isInvalidated;

beforeEach(() => {
  queryClient.clear();
  queryClient.setQueryData(pouchKey, { available: true, pouch: pouch() });
  queryClient.setQueryData(STONES_KEY, { available: true, stones: stones() });
});
afterAll(() => queryClient.clear());

test('adds a stone from a scan to the pouch at once, and only once', () => {
  const found = { stone: stone('b'), count: 2, cap: 2 };
  applyScanPouchStone(found);
  applyScanPouchStone(found);
  expect(pouchNow()).toMatchObject({ count: 2, full: true, stones: [{ id: 'a' }, { id: 'b' }] });
  expect(stonesNow()?.pouch).toMatchObject({ count: 2, full: true });
});

test.each([
  ['for the first time', null],
  ['again', pouch()],
])('refetches a pouch that is loading %s, so that it contains the new stone', async (_, known) => {
  queryClient.removeQueries({ queryKey: pouchKey });
  if (known) queryClient.setQueryData(pouchKey, { available: true, pouch: known });
  let server = pouch();
  const answers: (() => void)[] = [];
  const queryFn = () => {
    const answer = server;
    return new Promise((resolve) => {
      answers.push(() => resolve({ available: true, pouch: answer }));
    });
  };
  const tray = new QueryObserver(queryClient, { queryKey: pouchKey, queryFn, staleTime: 0 });
  const close = tray.subscribe(() => {});
  server = { ...server, count: 2, stones: [stone('a'), stone('b')] };
  applyScanPouchStone({ stone: stone('b'), count: 2, cap: 2 });
  for (let round = 0; round < 3; round += 1) {
    await new Promise((resume) => setImmediate(resume));
    for (const answer of answers) answer();
  }
  expect(answers).toHaveLength(2);
  expect(pouchNow()?.stones).toHaveLength(2);
  close();
});

test('does not change a disabled pouch', () => {
  queryClient.setQueryData(pouchKey, { available: false, pouch: null });
  applyScanPouchStone({ stone: stone('b'), count: 2, cap: 2 });
  dropPouchStone('a');
  expect(queryClient.getQueryData(pouchKey)).toEqual({ available: false, pouch: null });
});

test.each<[string, Partial<Card>, boolean]>([
  ['found by card id', { id: 'x', cardKey: '' }, true],
  ['found by card key', { id: '', cardKey: 'key-x' }, true],
  ['not found, so the pouch is refetched', { id: 'z', cardKey: 'z' }, false],
])('adds a sample to its stack: %s', (_, card, known) => {
  const study = { step: 1, samples: 2, need: 2, ready: true } as const;
  applyScanStudySample({ ...card, sample: { added: true, study } } as Card);
  expect(pouchNow()?.samples?.[0]).toMatchObject({ count: known ? 2 : 1, ready: known });
  expect(pouchNow()?.readyCount).toBe(known ? 2 : 1);
  expect(isStale(pouchKey)).toBe(true);
});

test('updates a stack after a study', () => {
  const study = { samples: 0, need: null, ready: false };
  applyStudyResult('y', { step: 3, study } as StudyAnswer);
  expect(pouchNow()?.samples?.[1]).toMatchObject({ step: 3, count: 0, need: null });
  expect(pouchNow()?.readyCount).toBe(0);
});

const opened = (result: object, replayed = false) =>
  applyStoneOpened('a', {
    pouch: { ...counters, count: 0 },
    result,
    replayed,
  } as StoneOpenAnswer);

test.each([
  ['new', 'quartz', true, false, 2, [1, 1]],
  ['new, but replayed', 'quartz', true, true, 1, [0, 1]],
  ['new, but already on the refetched shelves', 'gold', true, false, 1, [0, 1]],
  ['known', 'gold', false, false, 1, [0, 1]],
])('adds a mineral that is %s', (_, id, isNew, replayed, found, shelves) => {
  opened({ kind: 'mineral', isNew, mineral: { id, studyLevel: 1 } }, replayed);
  expect(pouchNow()).toMatchObject({ count: 0, stones: [] });
  expect(stonesNow()?.mineralsFound).toBe(found);
  expect(stonesNow()?.shelves.map((shelf) => shelf.found)).toEqual(shelves);
  const all = stonesNow()?.shelves.flatMap(({ minerals }) => minerals);
  expect(all?.find((one) => one.id === id)).toMatchObject({ found: true, studyLevel: 1 });
});

test('stores each junk item once, with its latest text', () => {
  opened({ kind: 'junk', isNew: false, junk: junk('tin', 'box') });
  expect(stonesNow()?.junk).toMatchObject({ found: 1, items: [{ icon: 'box' }] });
  opened({ kind: 'junk', isNew: true, junk: junk('boot') });
  expect(stonesNow()?.junk).toMatchObject({ found: 2, items: [{ id: 'tin' }, { id: 'boot' }] });
});
