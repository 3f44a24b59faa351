import type { StudyFact, StudyProgress } from '../../src/contract/card.ts';
import type { SavedCreature } from '../store/playerSave.ts';
import { pick, seededChance } from '../world/chance.ts';
import type { Genus } from '../world/genera.ts';

/** Spares that a step of study uses up, by the step reached so far. */
const samplesNeeded: Record<1 | 2 | 3, number | null> = { 1: 2, 2: 4, 3: null };

export function studyOf(card: SavedCreature): Omit<StudyProgress, 'facts'> {
  const samples = card.samples.length;
  const need = samplesNeeded[card.studyStep];
  return { step: card.studyStep, samples, need, ready: need !== null && samples >= need };
}

/** Groups whose members all fed alike. */
const alikeGroups = new Set([
  'Strophomenata',
  'Rhynchonellata',
  'Crinoidea',
  'Pterobranchia',
  'Cephalopoda',
]);

function ecology({ diet, habitat, className }: Genus): StudyFact {
  const dietFrom = className && alikeGroups.has(className) ? className : null;
  return { step: 2, type: 'ecology', values: { diet, habitat, dietFrom, habitatFrom: null } };
}

/** One of the groups that the creature belongs to, the same one each time. */
function kinOf(genus: Pick<Genus, 'id' | 'phylum' | 'className' | 'order' | 'family'>) {
  const { id, phylum, className, order, family } = genus;
  const groups = { phylum, class: className, order, family };
  const known = (['phylum', 'class', 'order', 'family'] as const).flatMap((rank) => {
    const name = groups[rank];
    return name ? { rank, name } : [];
  });
  return known.length > 0 ? pick(known, seededChance('kin', id)) : null;
}

/** What else the record has to tell of a creature. */
function otherFacts({ authority, places, finds, ...genus }: Genus): StudyFact[] {
  const step = 3;
  const kin = kinOf(genus);
  const { firstMa: fromMa, lastMa: toMa } = genus;
  const spanMa = Math.round((fromMa - toMa) * 1000) / 1000;
  const [, author, year] = authority.match(/^(.*), (\d{4})$/) ?? [];
  return [
    { step, type: 'lifespan', values: { fromMa, toMa, spanMa } },
    { step, type: 'worldFinds', values: places === null ? { finds } : { places } },
    ...(year ? [{ step, type: 'described', values: { year: Number(year), author } } as const] : []),
    ...(kin ? [{ step, type: 'kin', values: kin } as const] : []),
  ];
}

/** What study tells: first how the creature lived, then what is most worth knowing of it. */
export function studyFact(genus: Genus, step: 2 | 3): StudyFact {
  if (step === 2) return ecology(genus);
  if (genus.lastMa === 0) return { step, type: 'extant', values: {} };
  return pick(otherFacts(genus), seededChance('fact', genus.id));
}

export const studyFacts = (genus: Genus, step: 1 | 2 | 3): StudyFact[] =>
  ([2, 3] as const)
    .filter((reached) => reached <= step)
    .map((reached) => studyFact(genus, reached));
