import type { Kind, Tier } from '../../src/contract/card.ts';
import { pick, pickWeighted, seededChance } from './chance.ts';
import { type Genus, generaOfLayer, guestsOfLayer } from './genera.ts';
import type { Ground } from './ground.ts';
import { isFoundNear, localityNear } from './localities.ts';
import { distanceM, type Position } from './position.ts';

/** A creature that a site can give. */
export type Candidate = { ordinal: number; genus: Genus; kind: Kind };

const tierWeights: Record<Tier, number> = {
  COMMON: 50,
  UNCOMMON: 26,
  RARE: 15,
  VERY_RARE: 7,
  SINGULAR: 2,
};
const guestChance = 0.06;
/** Of every layer, so many genera count as real finds here: those that were found nearest. */
const realFindsPerLayer = 2;

export const isAssembled = (tier: Tier): boolean => tier !== 'COMMON' && tier !== 'UNCOMMON';

export function kindAt(position: Position, genus: Genus): Kind {
  if (!isFoundNear(position, genus)) return 'INFERRED';
  const own = generaOfLayer(genus.layerId);
  const distanceOf = (one: Genus) => distanceM(position, localityNear(position, one));
  const distance = distanceOf(genus);
  // Of two from the same place the first one counts as nearer.
  const before = own.filter((other, index) => {
    const otherDistance = distanceOf(other);
    return otherDistance < distance || (otherDistance === distance && index < own.indexOf(genus));
  });
  return before.length < realFindsPerLayer ? 'CONFIRMED' : 'INFERRED';
}

/** What a site holds, and one creature more for each revival. Empty on rock without fossils. */
export function candidatesOf(
  siteId: string,
  position: Position,
  ground: Ground | null,
  isArea: boolean,
  revivals: number,
): Candidate[] {
  if (!ground?.layer) return [];
  const chance = seededChance('candidates', siteId);
  const first = isArea
    ? 6
    : pickWeighted(
        [
          [2, 40],
          [3, 45],
          [4, 15],
        ] as const,
        chance,
      );
  const count = first + revivals;
  const own = generaOfLayer(ground.layer.id);
  const guests = guestsOfLayer(ground.layer.id);
  const chosen: Candidate[] = [];
  while (chosen.length < count) {
    const fromGuests = guests.length > 0 && chance() < guestChance;
    const genus = fromGuests
      ? pick(guests, chance)
      : pickWeighted(
          own.map((item) => [item, tierWeights[item.tier]] as const),
          chance,
        );
    const sinceLast = chosen.slice(-own.length + 1);
    if (sinceLast.some((candidate) => candidate.genus === genus)) continue;
    // A guest is only believed in when its bones were really found.
    const kind = fromGuests ? 'CONFIRMED' : kindAt(position, genus);
    chosen.push({ ordinal: chosen.length + 1, genus, kind });
  }
  return chosen;
}
