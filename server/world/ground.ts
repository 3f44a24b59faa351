import { pick, seededRandom } from './chance.ts';
import { barrenRocks, type Layer, type LayerRock, layers } from './layers.ts';
import { metresPerDegree, type PlanPoint, toPlan } from './plan.ts';
import type { Position } from './position.ts';

/** The rock at a position. It is invented, and every named source says so. */
export type Ground = {
  /** One continuous body of rock on the geological map. */
  unitId: string;
  /** Null for rock without fossils. */
  layer: Layer | null;
  rock: LayerRock;
  eraKey: string;
  interval: string;
  ageFromMa: number;
  ageToMa: number;
};

export const groundSource = {
  source: 'Local game world (invented geology)',
  datasetName: 'Local game world (invented)',
};

/**
 * Size of one body of rock. A walk of half an hour crosses several, each with different creatures.
 */
const bodySizeM = 500;
const regionSizeM = 9000;
/** Number of neighbouring layers of the time scale that occur in one region. */
const layersInRegion = 9;
const unmappedShare = 0.05;
const barrenShare = 0.08;
/** Fraction of rock that is dated only roughly: its age range reaches into the previous era. */
const roughShare = 0.15;

/** Voronoi cells: finds the nearest centre, with one randomly shifted centre per grid square. */
function bodyAt({ sheet, x, y }: PlanPoint): { column: number; row: number } {
  const [column, row] = [Math.floor(x / bodySizeM), Math.floor(y / bodySizeM)];
  let best = { column, row };
  let bestDistance = Number.POSITIVE_INFINITY;
  for (let c = column - 1; c <= column + 1; c++) {
    for (let r = row - 1; r <= row + 1; r++) {
      const chance = seededRandom('body', sheet, c, r);
      const [cx, cy] = [(c + chance()) * bodySizeM, (r + chance()) * bodySizeM];
      const distance = Math.hypot(cx - x, cy - y);
      if (distance < bestDistance) [best, bestDistance] = [{ column: c, row: r }, distance];
    }
  }
  return best;
}

/** Null where the rock is unmapped. */
export function groundAt(position: Position): Ground | null {
  const plan = toPlan(position);
  const { column, row } = bodyAt(plan);
  const chance = seededRandom('rock', plan.sheet, column, row);
  const kind = chance();
  if (kind < unmappedShare) return null;
  const unitId = `unit:${plan.sheet}:${column}:${row}`;
  if (kind < unmappedShare + barrenShare) {
    const { interval, eraKey, ageFromMa, ageToMa, ...rock } = pick(barrenRocks, chance);
    return { unitId, layer: null, rock, eraKey, interval, ageFromMa, ageToMa };
  }
  const region = seededRandom(
    'region',
    plan.sheet,
    Math.floor((column * bodySizeM) / regionSizeM),
    Math.floor((row * bodySizeM) / regionSizeM),
  );
  const first = Math.floor(region() * (layers.length - layersInRegion + 1));
  const index = first + Math.floor(chance() * layersInRegion);
  const layer = layers[index]!;
  const ground = groundOf(layer, pick(layer.rocks, chance), unitId);
  const older = layers[index - 1];
  const isRough = chance() < roughShare && older !== undefined && older.eraKey !== layer.eraKey;
  return isRough ? { ...ground, ageFromMa: older.ageFromMa } : ground;
}

const groundOf = (layer: Layer, rock: LayerRock, unitId: string): Ground => ({
  unitId,
  layer,
  rock,
  eraKey: layer.eraKey,
  interval: layer.interval,
  ageFromMa: layer.ageFromMa,
  ageToMa: layer.ageToMa,
});

const searchRingsM = [400, 800, 1200, 1800, 2600, 3600];

/** The nearest position whose rock contains fossils, which may be `position` itself. */
export function nearestFossilGround(position: Position): { ground: Ground; at: Position } {
  const here = groundAt(position);
  if (here?.layer) return { ground: here, at: position };
  for (const ring of searchRingsM) {
    for (let step = 0; step < 8; step++) {
      const angle = (step * Math.PI) / 4;
      const at = {
        lat: position.lat + (Math.cos(angle) * ring) / metresPerDegree,
        lng:
          position.lng +
          (Math.sin(angle) * ring) / (metresPerDegree * Math.cos((position.lat * Math.PI) / 180)),
      };
      const ground = groundAt(at);
      if (ground?.layer) return { ground, at };
    }
  }
  const layer = layers[9]!;
  return { ground: groundOf(layer, layer.rocks[0]!, 'unit:0:0:0'), at: position };
}
