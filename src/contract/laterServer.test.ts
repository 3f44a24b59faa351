import { newbieWeek, starterKit } from './guidance';
import { mapPointsAnswer } from './mapPoints';
import { pouchAnswer } from './pouch';
import { gameName } from './profile';
import type { Kind } from './reading';
import { scanAnswer } from './scan';
import { scannerState } from './scanner';
import { walkSummary, walkTask } from './walks';

const point = { id: 'a', lat: 50, lng: -3 };
const pointOf = (rest: object) => ({ items: [{ ...point, ...rest }] });

test.each<[what: string, kind: Kind<unknown>, given: object, read: object]>([
  [
    'a scan that ended in a way of its own',
    scanAnswer,
    { status: 'egg_found', scanner: { level: 2, viewRadiusM: 300, gainedXp: 40 } },
    { status: 'egg_found', scanner: { gainedXp: 40, levelBefore: 2 } },
  ],
  [
    'a walk task of another kind and unit',
    walkTask,
    { id: 'w', kind: 'photo', unit: 'photos', target: 3 },
    { kind: 'photo', unit: 'photos', progress: 0 },
  ],
  [
    'a first goal of another kind, and how many are reached',
    starterKit,
    { status: 'open', items: [{ id: 'a', done: true }, { id: 'sing' }], next: 'sing' },
    { items: [{ id: 'a' }, { id: 'sing', kind: '' }], next: 'sing', done: 1, total: 2 },
  ],
  [
    'another gift of the first week',
    newbieWeek,
    { filled: 1, gifts: [{ cell: 2, kind: 'pet' }] },
    { gifts: [{ cell: 2, kind: 'pet', state: 'ahead' }] },
  ],
  [
    'the last level, without a way to the next',
    scannerState,
    { level: 9, totalXp: 900, viewRadiusM: 300, nextLevelXp: null, xpToNext: null },
    { level: 9, xpToNext: 0 },
  ],
  [
    'how far the next level is, where only its start is told',
    scannerState,
    { level: 3, totalXp: 520, viewRadiusM: 300, nextLevelXp: 700 },
    { levelStartXp: 520, xpToNext: 180 },
  ],
  [
    'another promise of a signal',
    mapPointsAnswer,
    pointOf({ signal: { id: 's', promise: 'egg' } }),
    pointOf({ signal: { id: 's', promise: 'egg' } }),
  ],
  [
    'an environment in small letters, and one that is new',
    mapPointsAnswer,
    {
      items: [
        { ...point, paleo: { environment: 'reef' } },
        { ...point, paleo: { environment: 'cave' } },
      ],
    },
    { items: [{ paleo: { environment: 'REEF' } }, { paleo: { environment: 'CAVE' } }] },
  ],
  [
    'samples for a star that this version cannot give, and those for one that it can',
    pouchAnswer,
    {
      readyCount: 2,
      samples: [
        { cardId: 'a', step: 3, count: 9, need: 8, ready: true },
        { cardId: 'b', step: 2, count: 4, need: 4, ready: true },
      ],
    },
    { readyCount: 1, samples: [{ step: 3, ready: false }, { ready: true }] },
  ],
  [
    'a site that rests, with what is known of it',
    mapPointsAnswer,
    pointOf({ reading: { state: 'RESTING', scanCount: 2, candidateCount: 4 } }),
    pointOf({ reading: { state: 'OPEN', candidateCount: 4 } }),
  ],
  [
    'the next step of another kind',
    walkSummary,
    { id: 'w', next: { kind: 'visitFriend' } },
    { next: { kind: 'other' } },
  ],
  [
    'a name in one language',
    gameName,
    { en: 'Early Fern' },
    { en: 'Early Fern', ru: 'Early Fern' },
  ],
])('reads %s', (_, kind, given, read) => {
  expect(kind.read(given)).toMatchObject(read);
});

test('a scan that tells nothing of its end cannot be read', () => {
  expect(scanAnswer.read({ scanner: null })).toBeUndefined();
});
