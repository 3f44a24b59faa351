import type { StudyFact, StudyProgress } from '../../src/contract/card.ts';
import type { SavedCreature, SavedSample } from '../store/playerSave.ts';
import type { Genus } from '../world/genera.ts';

/** Spares that a step of study uses up, by the step reached so far. */
const samplesNeeded: Record<1 | 2 | 3, number | null> = { 1: 2, 2: 4, 3: null };

/** Spares that are neither given away nor offered for trade. */
export const freeSamples = (card: SavedCreature): SavedSample[] =>
  card.samples.filter((sample) => !sample.giftId && !sample.shelvedAt);

export function studyOf(card: SavedCreature): Omit<StudyProgress, 'facts'> {
  const samples = freeSamples(card).length;
  const need = samplesNeeded[card.studyStep];
  return { step: card.studyStep, samples, need, ready: need !== null && samples >= need };
}

/** What study tells: first how the creature lived, then how long it has been known or lived on. */
export function studyFact(genus: Genus, step: 2 | 3): StudyFact {
  if (step === 2) {
    return { step, type: 'ecology', values: { diet: genus.diet, habitat: genus.habitat } };
  }
  if (genus.lastMa === 0) return { step, type: 'extant', values: {} };
  const described = genus.authority.match(/^(.*), (\d{4})$/);
  if (genus.places === null && described) {
    const [, author, year] = described;
    return { step, type: 'described', values: { year: Number(year), author } };
  }
  return {
    step,
    type: 'lifespan',
    values: {
      fromMa: genus.firstMa,
      toMa: genus.lastMa,
      spanMa: Math.round((genus.firstMa - genus.lastMa) * 1000) / 1000,
    },
  };
}

export const studyFacts = (genus: Genus, step: 1 | 2 | 3): StudyFact[] =>
  ([2, 3] as const)
    .filter((reached) => reached <= step)
    .map((reached) => studyFact(genus, reached));
