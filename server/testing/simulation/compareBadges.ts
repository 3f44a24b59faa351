import type { Album, OtherAlbum } from '../../../src/contract/album.ts';
import type { Badge } from '../../../src/contract/badges.ts';
import type { Look } from '../../../src/contract/looks.ts';
import { closedVolumes, layerOfAlbum } from '../../world/albums.ts';
import { genusById } from '../../world/genera.ts';
import type { Ledger } from './ledger.ts';
import type { Player } from './player.ts';
import { type Read, size, species } from './readAll.ts';

/**
 * Number of full volumes. The app gets only one volume of other albums, so this computes them from
 * the finds.
 */
function closedIn({ cells, extras, completed }: Ledger): number {
  const albums = Object.entries(cells).map(([key, own]) => {
    const quietly = [...completed].filter((id) => layerOfAlbum(key)?.id === genusById(id)?.layerId);
    const all = { ...Object.fromEntries(quietly.map((id) => [id, 'open' as const])), ...own };
    return [key, { cells: all, extras: [...(extras[key] ?? [])] }];
  });
  return closedVolumes(Object.fromEntries(albums)).length;
}

/** True for an album without filled cells, whose finds are all in `extras`. */
const isBeside = ({ key }: Album | OtherAlbum, { cells, extras }: Ledger) =>
  size(cells[key] ?? {}) === 0 && (extras[key]?.size ?? 0) > 0;

/** The expected progress of each badge, from what the player has seen. */
function badgeCounts(read: Read, ledger: Ledger): Record<string, number> {
  const { collection, stones } = read;
  const creatures = species(read)?.items ?? [];
  const { current = null, others = [] } = collection.albums ?? {};
  const albums = [...(current ? [current] : []), ...others];
  const minerals = stones.shelves.flatMap((shelf) => shelf.minerals);
  const epochs = Map.groupBy(Object.keys(ledger.cells), (key) => key.split('|')[0]);
  const inAlbum = (key: string) => [...Object.keys(ledger.cells[key]!), ...ledger.extras[key]!];
  const inEpoch = [...epochs.values()].map((keys) => new Set(keys.flatMap(inAlbum)).size);
  const fullest = Math.max(0, ...inEpoch);
  const told = read.badges.find(({ key }) => key === 'oneHorizon')?.progress ?? 0;
  const beyond = Object.values(ledger.extras).flatMap((extras) => [...extras]);
  return {
    collector: creatures.length,
    genuine: creatures.filter(({ kind }) => kind === 'CONFIRMED').length,
    botanist: creatures.filter(({ partGroup }) => partGroup === 'plant').length,
    // Responses do not contain the interval of creatures that were completed overnight.
    oneHorizon: Math.min(Math.max(told, fullest), fullest + ledger.completed.size),
    reader: ledger.sites.size,
    pioneer: ledger.firstFinds,
    fieldDays: ledger.days.size,
    twelveMonths: ledger.months.size,
    walkTasks: ledger.tasksDone.size,
    foundGoal: ledger.goalsFound,
    albumShelf: albums.filter((album) => !isBeside(album, ledger)).length,
    albumsClosed: closedIn(ledger),
    layerRead: albums.filter(({ currentVolume }) => currentVolume === null).length,
    beyondAlbum: new Set(beyond).size,
    minerals: size(ledger.minerals),
    wellStudied: minerals.filter(({ studyLevel, studySteps }) => studyLevel === studySteps).length,
    rockShelf: stones.shelves.filter(({ found, total }) => found === total).length,
    oddsAndEnds: ledger.junk.size,
  };
}

export function compareBadges(read: Read, { ledger, agree }: Player): void {
  const counts = badgeCounts(read, ledger);
  const byKey = new Map(read.badges.map((badge) => [badge.key, badge]));
  for (const [key, seen] of Object.entries(counts)) {
    agree(`badge ${key} counts what the player has`, { badge: byKey.get(key)?.progress, seen });
  }
  const walked = byKey.get('walker')?.progress ?? 0;
  agree('walked distance', {
    'off by 50 m': Math.abs(walked - ledger.km) > 0.05,
    no: false,
  });
  const reached = ({ thresholds, progress }: Badge) =>
    thresholds.filter((threshold) => threshold <= progress).length;
  for (const badge of read.badges.filter(({ hidden }) => !hidden)) {
    const { key, grade, isNew } = badge;
    agree(`the grade of badge ${key}`, {
      badge: grade,
      'its progress': reached(badge),
      // A badge that came with a gift is marked as new until a scan reports it.
      celebrated: isNew ? undefined : (ledger.badges[key] ?? 0),
    });
  }
}

/**
 * True if the player meets the condition that the wardrobe shows. Undefined if the ledger cannot
 * tell.
 */
function isEarned({ condition }: Look, read: Read, ledger: Ledger): boolean | undefined {
  const badge = (id: string) => read.badges.find(({ key }) => key === id)?.grade ?? 0;
  switch (condition.kind) {
    case 'starter':
      return true;
    case 'level':
      return (read.me.scanner?.level ?? 0) >= condition.level;
    case 'season':
      return ledger.months.has(condition.month);
    case 'badge':
      return badge(condition.badgeId) > 0;
    case 'gift':
      if (condition.giftId === 'signIn') return !ledger.guest;
      if (condition.giftId === 'newbieWeek') return ledger.weekCells >= 5;
      return condition.giftId === 'starterKit' ? ledger.kitClosed : undefined;
    case 'inviteFriend':
      return ledger.invitedBy !== null && size(ledger.creatures) > 0;
    case 'inviteHost':
      return [...ledger.invited].some(({ creatures }) => size(creatures) > 0);
    default:
      return undefined;
  }
}

export function compareLooks(read: Read, { ledger, agree }: Player): void {
  const { looks, deviceLook } = read.wardrobe;
  for (const look of looks) {
    const promised = isEarned(look, read, ledger);
    agree(`look ${look.id}`, {
      owned: look.owned,
      promised,
      celebrated: ledger.looks.has(look.id) || undefined,
    });
  }
  agree('current looks of the scanner', {
    wardrobe: deviceLook,
    account: read.me.scanner?.deviceLook,
  });
  agree('new looks', {
    wardrobe: looks.some(({ isNew }) => isNew),
    scanner: deviceLook.hasNew,
  });
}
