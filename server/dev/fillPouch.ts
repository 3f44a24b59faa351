import { rockOfGround } from '../play/pouch.ts';
import { newId, type RequestContext } from '../play/requestContext.ts';
import { nearestFossilGround } from '../world/ground.ts';
import { findCreatures } from './fillCollection.ts';

const dayMs = 24 * 3600 * 1000;

export function fillPouch(
  { save, now }: RequestContext,
  kinds: ('home' | 'walk' | 'noRock')[],
): void {
  save.nextHomeStoneAt = new Date(now.getTime() + dayMs).toISOString();
  const { ground } = nearestFossilGround(save.position ?? { lat: 0, lng: 0 });
  save.stones = kinds.map((kind) => ({
    id: newId('stone'),
    origin: kind === 'home' ? 'home' : 'walk',
    createdAt: now.toISOString(),
    rock: kind === 'walk' ? rockOfGround(ground) : null,
  }));
}

const studies = {
  second: { studyStep: 1, samples: 2 },
  third: { studyStep: 2, samples: 4 },
  whole: { studyStep: 3, samples: 0 },
} as const;
const studiedCreatures = 3;

/** Prepares three creatures whose next star can be studied, or that have all stars. */
export function readyStudy(context: RequestContext, state: keyof typeof studies): void {
  const { studyStep, samples } = studies[state];
  for (const card of findCreatures(context, studiedCreatures)) {
    card.studyStep = studyStep;
    card.samples = Array.from({ length: samples }, () => ({
      id: newId('sample'),
      kind: card.kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION',
      finish: card.finish,
      foundAt: card.lastFoundAt,
      place: null,
    }));
  }
}
