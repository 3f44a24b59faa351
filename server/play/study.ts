import type { StudyFact, StudyProgress } from '../../src/contract/card.ts';
import type { SavedCreature } from '../store/playerSave.ts';
import { pick, seededRandom } from '../world/chance.ts';
import type { Genus } from '../world/genera.ts';

/** Number of spares that the next study step costs, by current step. */
const samplesNeeded: Record<1 | 2 | 3, number | null> = { 1: 2, 2: 4, 3: null };

export function studyOf(card: SavedCreature): Omit<StudyProgress, 'facts'> {
  const samples = card.samples.length;
  const need = samplesNeeded[card.studyStep];
  return { step: card.studyStep, samples, need, ready: need !== null && samples >= need };
}

/** Groups whose members all had the same diet. */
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

/** One of the groups that the creature belongs to, always the same one. */
function kinOf(genus: Pick<Genus, 'id' | 'phylum' | 'className' | 'order' | 'family'>) {
  const { id, phylum, className, order, family } = genus;
  const groups = { phylum, class: className, order, family };
  const known = (['phylum', 'class', 'order', 'family'] as const).flatMap((rank) => {
    const name = groups[rank];
    return name ? { rank, name } : [];
  });
  return known.length > 0 ? pick(known, seededRandom('kin', id)) : null;
}

/** Facts to choose from for the third step. */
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

/** The second step shows how the creature lived, the third another fact. */
export function studyFact(genus: Genus, step: 2 | 3): StudyFact {
  if (step === 2) return ecology(genus);
  if (genus.lastMa === 0) return { step, type: 'extant', values: {} };
  return pick(otherFacts(genus), seededRandom('fact', genus.id));
}

export const studyFacts = (genus: Genus, step: 1 | 2 | 3): StudyFact[] =>
  ([2, 3] as const)
    .filter((reached) => reached <= step)
    .map((reached) => studyFact(genus, reached));
