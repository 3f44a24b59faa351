import { eraToken } from '@/cards/eras';
import type { AlbumSlot } from '@/contract/album';
import type { Card } from '@/contract/card';
import type { PouchAnswer, PouchStack, StudyAnswer } from '@/contract/pouch';
import {
  studyEraInk,
  studyKnownOf,
  studyLoudness,
  studyNextCount,
  studyRevealEndMs,
} from './studyRules';
import { cardAsSeen, cellAsSeen, pouchAsSeen } from './unseenStones';

const stack = (change: Partial<PouchStack> = {}) =>
  ({
    cardId: 'one',
    name: 'Calymene',
    age: { firstMa: 444, lastMa: 419 },
    step: 2,
    count: 5,
    need: 4,
    ready: true,
    ...change,
  }) as PouchStack;

it.each([
  ['is ready', {}, true],
  ['lacks samples', { ready: false }, false],
  ['is complete', { need: null }, false],
  ['has its last star', { step: 3 }, false],
] as const)('checks whether a stack can be studied: %s', (_, change, can) => {
  const known = studyKnownOf(stack(change));
  expect(known).toEqual(can ? expect.objectContaining({ step: 2, samples: 5, need: 4 }) : null);
});

it.each([
  [{ firstMa: null, lastMa: 430 }, null],
  [{ firstMa: null, lastMa: null }, null],
  [{ firstMa: 419, lastMa: 444 }, eraToken('SILURIAN').ink],
])('picks the stone colour for %j', (age, ink) => {
  expect(studyEraInk(age)).toBe(ink);
});

const answer = (step: 2 | 3, samples: number, need: number | null, replayed = false) =>
  ({ step, study: { samples, need, ready: false }, replayed }) as StudyAnswer;

it.each([
  [answer(2, 1, 4), 3, 'medium'],
  [answer(2, 5, 4), 0, 'medium'],
  [answer(3, 0, null), 0, 'large'],
  [answer(3, 0, null, true), 0, 'quiet'],
] as const)('chooses the celebration for %j', (told, missing, loudness) => {
  expect(studyNextCount(told)).toBe(missing);
  expect(studyLoudness(told)).toBe(loudness);
});

it('celebrates bigger results longer, and briefly if motion is reduced', () => {
  const lasts = (still: boolean) =>
    (['quiet', 'medium', 'large'] as const).map((loudness) => studyRevealEndMs(loudness, still));
  const [quiet = 0, medium = 0, large = 0] = lasts(false);
  expect(quiet).toBeLessThan(medium);
  expect(medium).toBeLessThan(large);
  for (const still of lasts(true)) expect(still).toBeLessThan(medium);
});

it('shows a creature’s previous study step until the player has seen the new star', () => {
  const unseen = [{ cardId: 'one', targetStep: 3, samples: 5, need: 4, answer: null }] as const;
  const made = stack({ step: 3, count: 1, need: null, ready: false });
  const pouch = { samples: [made, stack({ cardId: 'two' })], readyCount: 1 } as PouchAnswer;
  expect(pouchAsSeen(pouch, unseen)).toMatchObject({
    samples: [stack(), { cardId: 'two' }],
    readyCount: 2,
  });
  // The server has not completed the study, or the player has not requested one.
  const open = { ...pouch, samples: [stack()] };
  expect(pouchAsSeen(open, unseen)).toBe(open);

  const study = { step: 3, samples: 1, need: null, ready: false };
  const [card, other] = ['one', 'two'].map((id) => ({ id, study }) as Card);
  expect(cardAsSeen(card!, unseen).study).toMatchObject({ step: 2, samples: 5, need: 4 });
  expect(cardAsSeen(other!, unseen)).toBe(other);

  const cell = { cardId: 'one', studyStep: 3, studyReady: false } as AlbumSlot;
  expect(cellAsSeen(cell, unseen)).toMatchObject({ studyStep: 2, studyReady: true });
  const empty = { cardId: null, studyStep: null } as AlbumSlot;
  expect(cellAsSeen(empty, unseen)).toBe(empty);
});
