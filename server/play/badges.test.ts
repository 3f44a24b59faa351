import type { SavedCreature } from '../store/playerSave.ts';
import { newSave } from '../store/saveTable.ts';
import { albumKeyOf } from '../world/albums.ts';
import { badgeList } from '../world/badges.ts';
import { genera, generaOfLayer, guestsOfLayer } from '../world/genera.ts';
import { layers } from '../world/layers.ts';
import { junkRules, shelves, studySteps } from '../world/minerals.ts';
import { noteLayer } from './badgeProgress.ts';
import { badgeStatsOf } from './counts.ts';
import type { RequestContext } from './requestContext.ts';

const idsOf = (things: readonly { id: string }[]) => things.map(({ id }) => id);
const each = <T>(ids: string[], valueFor: (id: string) => T) =>
  Object.fromEntries(ids.map((id) => [id, valueFor(id)]));

test('a player who has found everything has the top grade of all badges for finds', () => {
  const save = newSave('2026-05-01T00:00:00.000Z', { adj: 'amber', noun: 'heron' });
  for (const layer of layers) {
    noteLayer({ save } as RequestContext, layer.interval, layer.ageToMa);
    const cells = each(idsOf(generaOfLayer(layer.id)), () => 'gold' as const);
    save.albums[albumKeyOf(layer)] = { cells, extras: idsOf(guestsOfLayer(layer.id)) };
  }
  save.creatures = each(
    idsOf(genera),
    (taxonId) => ({ taxonId, kind: 'CONFIRMED' }) as SavedCreature,
  );
  save.minerals = each(idsOf(shelves.flatMap(({ minerals }) => minerals)), () => studySteps);
  save.junk = idsOf(junkRules);
  const counted = badgeList(badgeStatsOf(save), {}).filter(({ progress }) => progress > 0);
  expect(counted.length).toBeGreaterThan(10);
  expect(counted.filter(({ nextThreshold }) => nextThreshold !== null)).toEqual([]);
});
