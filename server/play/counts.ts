import type { PlayerSave } from '../store/playerSave.ts';
import { closedVolumes, layerOfAlbum, readLayers } from '../world/albums.ts';
import type { BadgeStats } from '../world/badges.ts';
import { genusById } from '../world/genera.ts';
import { shelves, studySteps } from '../world/minerals.ts';

/** The player's totals. All responses take their numbers from here, so that they never differ. */
export function countsOf({ creatures, groundCards, stones, met, tallies }: PlayerSave) {
  const species = Object.keys(creatures).length;
  return {
    creatures: species,
    /** Creatures, rocks and places. */
    cards: species + Object.keys(groundCards).length,
    sites: met.sites?.length ?? 0,
    scans: tallies.scans ?? 0,
    firstFinds: tallies.firstFinds ?? 0,
    /** Unopened stones in the pouch. */
    stones: stones.length,
  };
}

/** Computed from the collections, so that gifts and merged accounts count too. */
function collected({ creatures, albums, minerals, junk }: PlayerSave): BadgeStats['met'] {
  const cards = Object.values(creatures);
  const idsOf = (list: typeof cards) => list.map(({ taxonId }) => taxonId);
  const isFound = ({ id }: { id: string }) => minerals[id] !== undefined;
  return {
    creatures: idsOf(cards),
    realFinds: idsOf(cards.filter(({ kind }) => kind === 'CONFIRMED')),
    plants: idsOf(cards.filter(({ taxonId }) => genusById(taxonId)?.group === 'plant')),
    albums: Object.keys(albums).filter((key) => Object.keys(albums[key]!.cells).length > 0),
    // One creature can be an extra of several albums.
    extras: [...new Set(Object.values(albums).flatMap(({ extras }) => extras))],
    closedAlbums: closedVolumes(albums),
    readLayers: readLayers(albums),
    minerals: Object.keys(minerals),
    studiedMinerals: Object.keys(minerals).filter((id) => minerals[id] === studySteps),
    fullShelves: shelves.filter((shelf) => shelf.minerals.every(isFound)).map(({ id }) => id),
    junk,
  };
}

/** The largest number of creatures from one interval, over all its albums. */
function fullestInterval({ albums }: PlayerSave): number {
  const inAlbum = (key: string) => [...Object.keys(albums[key]!.cells), ...albums[key]!.extras];
  const intervals = Map.groupBy(Object.keys(albums), (key) => layerOfAlbum(key)?.interval);
  const counts = intervals.values().map((keys) => new Set(keys.flatMap(inAlbum)).size);
  return Math.max(0, ...counts);
}

/**
 * Everything that badges are earned by: computed from the collections, or recorded when it
 * happened.
 */
export const badgeStatsOf = (save: PlayerSave): BadgeStats => ({
  tallies: { ...save.tallies, fullestInterval: fullestInterval(save) },
  met: { ...save.met, ...collected(save) },
});
