import type { CardKind, Tier } from '../../src/contract/card.ts';
import { pick, pickWeighted, seededRandom } from './chance.ts';
import { type Genus, generaOfLayer, guestsOfLayer } from './genera.ts';
import type { Ground } from './ground.ts';
import { foundNear } from './localities.ts';
import type { Position } from './position.ts';

/** A creature that a scan of this site can give. */
export type Candidate = { ordinal: number; genus: Genus; kind: CardKind };

const tierWeights: Record<Tier, number> = {
  COMMON: 50,
  UNCOMMON: 26,
  RARE: 15,
  VERY_RARE: 7,
  SINGULAR: 2,
};
const guestChance = 0.06;
/** Per layer, only the genera with the nearest recorded finds count as real finds. */
const realFindsPerLayer = 2;

export const isAssembled = (tier: Tier): boolean => tier !== 'COMMON' && tier !== 'UNCOMMON';

export const kindAt = (position: Position, { id, layerId }: Genus): CardKind =>
  foundNear(position, layerId).slice(0, realFindsPerLayer).includes(id) ? 'CONFIRMED' : 'INFERRED';

/** The site's creatures, plus one for each revival. Empty on rock without fossils. */
export function candidatesOf(
  siteId: string,
  position: Position,
  ground: Ground | null,
  isArea: boolean,
  revivals: number,
): Candidate[] {
  if (!ground?.layer) return [];
  const chance = seededRandom('candidates', siteId);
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
    // A genus of another layer is always a real find.
    const kind = fromGuests ? 'CONFIRMED' : kindAt(position, genus);
    chosen.push({ ordinal: chosen.length + 1, genus, kind });
  }
  return chosen;
}
