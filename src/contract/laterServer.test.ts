import { newbieWeek, starterKit } from './guidance';
import { mapPointsAnswer } from './mapPoints';
import { pouchAnswer } from './pouch';
import { gameName } from './profile';
import { scanAnswer } from './scan';
import { scannerState } from './scanner';
import type { Schema } from './schema';
import { walkSummary, walkTask } from './walks';

const point = { id: 'a', lat: 50, lng: -3 };
const pointOf = (rest: object) => ({ items: [{ ...point, ...rest }] });

test.each<[what: string, kind: Schema<unknown>, given: object, read: object]>([
  [
    'a scan with an unknown status',
    scanAnswer,
    { status: 'egg_found', scanner: { level: 2, viewRadiusM: 300, gainedXp: 40 } },
    { status: 'egg_found', scanner: { gainedXp: 40, levelBefore: 2 } },
  ],
  [
    'a walk task of an unknown kind and unit',
    walkTask,
    { id: 'w', kind: 'photo', unit: 'photos', target: 3 },
    { kind: 'photo', unit: 'photos', progress: 0 },
  ],
  [
    'a first goal of an unknown kind, and counts the completed ones',
    starterKit,
    { status: 'open', items: [{ id: 'a', done: true }, { id: 'sing' }], next: 'sing' },
    { items: [{ id: 'a' }, { id: 'sing', kind: '' }], next: 'sing', done: 1, total: 2 },
  ],
  [
    'an unknown gift of the newbie week',
    newbieWeek,
    { filled: 1, gifts: [{ cell: 2, kind: 'pet' }] },
    { gifts: [{ cell: 2, kind: 'pet', state: 'ahead' }] },
  ],
  [
    'the top level, which has no next one',
    scannerState,
    { level: 9, totalXp: 900, viewRadiusM: 300, nextLevelXp: null, xpToNext: null },
    { level: 9, xpToNext: 0 },
  ],
  [
    'the distance to the next level, from its start alone',
    scannerState,
    { level: 3, totalXp: 520, viewRadiusM: 300, nextLevelXp: 700 },
    { levelStartXp: 520, xpToNext: 180 },
  ],
  [
    'an unknown promise of a strong signal',
    mapPointsAnswer,
    pointOf({ signal: { id: 's', promise: 'egg' } }),
    pointOf({ signal: { id: 's', promise: 'egg' } }),
  ],
  [
    'an environment in lower case, and an unknown one',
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
    'samples for an unknown study star, and for a known one',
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
    'a site in an unknown state',
    mapPointsAnswer,
    pointOf({ reading: { state: 'RESTING', scanCount: 2, candidateCount: 4 } }),
    pointOf({ reading: { state: 'OPEN', candidateCount: 4 } }),
  ],
  [
    'a next step of an unknown kind',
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
])('parses %s', (_, kind, given, read) => {
  expect(kind.read(given)).toMatchObject(read);
});

test('rejects a scan response without a status', () => {
  expect(scanAnswer.read({ scanner: null })).toBeUndefined();
});
