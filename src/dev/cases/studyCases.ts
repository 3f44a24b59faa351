import { NetworkError } from '@/api/apiErrors';
import type { PouchStack, StudyAnswer } from '@/contract/pouch';
import type { StudySource } from '@/pouch/study/useStudyRequest';
import { studyKnownOf } from '@/study/studyRules';
import { settled } from './answers';
import { memberOf } from './memberOf';
import { stackOf } from './pouchCases';

export const DEV_STUDY_CASES = ['step2', 'step3', 'none', 'offline', 'long'] as const;
type DevStudyCase = (typeof DEV_STUDY_CASES)[number];
const isDevStudyCase = memberOf(DEV_STUDY_CASES);

const cardIdOf = (caseId: DevStudyCase) => `dev-study-${caseId}`;

type Stack = { name: string; age: [number, number]; step?: 1 | 2; count?: number };

const readyStack = (caseId: DevStudyCase, { name, age, step = 1, count = 2 }: Stack) =>
  stackOf(cardIdOf(caseId), {
    name,
    age: { firstMa: age[0], lastMa: age[1] },
    step,
    count,
    need: count,
    ready: true,
    finds: 1,
    reconstructions: count - 1,
  });

const answerOf = (fact: StudyAnswer['fact'], rest: Partial<StudyAnswer> = {}): StudyAnswer => ({
  step: fact.step,
  fact,
  xp: { gained: 50 },
  scanner: null,
  study: { samples: 1, need: 4, ready: false },
  nextReady: null,
  replayed: false,
  ...rest,
});

type StudyCase = { stack: PouchStack; answer: StudyAnswer };

const cases: Record<DevStudyCase, StudyCase> = {
  step2: {
    stack: readyStack('step2', { name: 'Ichthyosaurus', age: [201, 183] }),
    answer: answerOf(
      { step: 2, type: 'lifespan', values: { fromMa: 201, toMa: 183, spanMa: 18 } },
      { nextReady: cardIdOf('step3') },
    ),
  },
  step3: {
    stack: readyStack('step3', { name: 'Triceratops', age: [68, 66], step: 2, count: 4 }),
    answer: answerOf(
      { step: 3, type: 'kin', values: { rank: 'family', name: 'Ceratopsidae' } },
      { study: { samples: 0, need: null, ready: false } },
    ),
  },
  none: {
    stack: readyStack('none', { name: 'Mesolimulus', age: [152, 148] }),
    answer: answerOf({ step: 2, type: 'none', values: {} }),
  },
  offline: {
    stack: readyStack('offline', { name: 'Perisphinctes', age: [163, 152] }),
    answer: answerOf({ step: 2, type: 'worldFinds', values: { places: 214 } }),
  },
  long: {
    stack: readyStack('long', { name: 'Parapuzosia', age: [90, 72] }),
    answer: answerOf({
      step: 2,
      type: 'ecology',
      values: {
        diet: 'carnivore',
        habitat: 'outer_shelf',
        dietFrom: 'Ammonoidea',
        habitatFrom: 'Cephalopoda',
        lifeHabitFrom: null,
      },
    }),
  },
};

const caseOfCard = (cardId: string): StudyCase | undefined =>
  Object.values(cases).find(({ stack }) => stack.cardId === cardId);

/**
 * A card to study, and the responses for it and similar cards. An unknown name opens the first
 * case.
 */
export function devStudyCase(caseId?: string | null): { cardId: string; source: StudySource } {
  const failed = new Set<string>();
  return {
    cardId: cardIdOf(isDevStudyCase(caseId) ? caseId : 'step2'),
    source: {
      lookup: (cardId) => {
        const found = caseOfCard(cardId);
        const known = found && studyKnownOf(found.stack);
        return known ? { status: 'ok', known } : { status: 'gone' };
      },
      run: (cardId) =>
        settled(() => {
          const found = caseOfCard(cardId);
          if (!found) throw new NetworkError('dev-study: no fixture', cardId);
          if (found === cases.offline && !failed.has(cardId)) {
            failed.add(cardId);
            throw new NetworkError('dev-study: offline', cardId);
          }
          return found.answer;
        }),
      reload: () => {},
    },
  };
}
