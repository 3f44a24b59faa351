import type { PouchEntry } from '@/api/stores/pouchCache';
import { complete } from '@/contract/complete';
import {
  type PouchStack,
  type PouchStone,
  pouchAnswer,
  pouchStack,
  type StoneRock,
} from '@/contract/pouch';
import { figureOf } from './figures';
import { memberOf } from './memberOf';
import { longGenus } from './sampleNames';

export const DEV_POUCH_STUDY_CASES = ['stones', 'samples', 'both', 'empty', 'loading'] as const;
const isDevPouchStudyCase = memberOf(DEV_POUCH_STUDY_CASES);

const here: StoneRock = {
  family: 'LIMESTONE',
  shelfId: 'lime',
  caption: 'typical',
  unitName: null,
  formationName: null,
  age: { topMa: 145, bottomMa: 201.4, label: null },
};

const stoneOf = (id: string, origin: string, rock: StoneRock | null): PouchStone => ({
  id,
  origin,
  createdAt: '2026-10-24T10:00:00.000Z',
  rock,
});
const stones = [
  stoneOf('dev-stone-home', 'home', null),
  stoneOf('dev-stone-walk-1', 'walk', here),
  stoneOf('dev-stone-walk-2', 'walk', here),
];

/** The samples of one creature. */
export const stackOf = (
  cardId: string,
  { count = 0, ...rest }: Partial<PouchStack> & Pick<PouchStack, 'name'>,
): PouchStack =>
  complete(pouchStack, { cardId, cardKey: `dev:${cardId}`, count, need: 2, finds: count, ...rest });

const samples = (): PouchStack[] => [
  stackOf('dev-stack-ready', {
    name: 'Triceratops',
    figure: figureOf('triceratops', 'dev-pouch-tri'),
    age: { firstMa: 68, lastMa: 66 },
    count: 2,
    ready: true,
  }),
  stackOf('dev-stack-open', {
    name: 'Ichthyosaurus',
    figure: figureOf('ichthyosaurus', 'dev-pouch-ichthyo'),
    age: { firstMa: 201.4, lastMa: 182.7 },
    step: 2,
    count: 1,
    need: 4,
  }),
  stackOf('dev-stack-done', {
    name: 'Smilodon',
    figure: figureOf('smilodon', 'dev-pouch-smilo'),
    age: { firstMa: 2.58, lastMa: 0.0117 },
    step: 3,
    count: 7,
    need: null,
  }),
  stackOf('dev-stack-long', {
    name: longGenus,
    age: { firstMa: 83, lastMa: 72 },
    step: 3,
    count: 3,
    need: null,
  }),
];

/** Always in the future, or the pouch would expect the stone now. */
const nextHomeStoneAt = new Date(Date.now() + 20.5 * 60 * 60_000).toISOString();

/** The pouch of a case. Undefined while it is loading. */
export function devPouchState(
  caseId: string | null | undefined,
): Extract<PouchEntry, { available: true }> | undefined {
  if (!isDevPouchStudyCase(caseId) || caseId === 'loading') return undefined;
  const ownStones = caseId === 'stones' || caseId === 'both' ? stones : [];
  const ownSamples = caseId === 'samples' || caseId === 'both' ? samples() : [];
  return {
    available: true,
    pouch: complete(pouchAnswer, {
      nextHomeStoneAt,
      stones: ownStones,
      here,
      samples: ownSamples,
    }),
  };
}

export type CasePouch = NonNullable<ReturnType<typeof devPouchState>>;

/** The pouch with four creatures, changed by `change`. */
export function pouchOfSamples(
  change: (stack: PouchStack, index: number) => PouchStack,
): CasePouch {
  const state = devPouchState('samples');
  if (!state) throw new Error('The case with samples is missing.');
  const { pouch } = state;
  return { ...state, pouch: { ...pouch, samples: pouch.samples?.map(change) } };
}

/** The creatures in the cases of gifts and trades. */
export const caseStacks = (): PouchStack[] => samples();
