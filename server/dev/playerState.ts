import { z } from 'zod';
import type { Game } from '../game.ts';
import { ApiFault } from '../http/apiFault.ts';
import { nearlyDone } from '../play/walkTasks.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { newSavedSite } from '../store/saveTable.ts';
import { candidatesOf } from '../world/candidates.ts';
import { levelOf } from '../world/levels.ts';
import { sitesNear } from '../world/sites.ts';

/** Null: an administrator without a wider reach. False: no administrator. */
const adminRange = z.union([z.number().min(0), z.null(), z.literal(false)]);

export const playerStateSchema = z.strictObject({
  playerId: z.string().optional(),
  guestDemoEnded: z.boolean().optional(),
  adminRangeM: adminRange.optional(),
  totalXp: z.int().min(0).max(1_000_000).optional(),
  /** Lit segments of the charge: with 4, the next scan is the bright one. */
  chargeLit: z.int().min(0).max(4).optional(),
  firstScanDone: z.boolean().optional(),
  /** Scans done, the way walked and all of that forgotten, as on the first day. */
  forgetPace: z.boolean().optional(),
  /** Gives a walk task of this kind, one step from its end. */
  walkTask: z.enum(['scan', 'scanNew', 'walk', 'weather']).optional(),
  gameNameRenamed: z.boolean().optional(),
  /** Puts sites around the player's last position into every state that a point can be in. */
  showEveryPoint: z.boolean().optional(),
});

const hourMs = 3600 * 1000;

const revivalCauses = {
  rain: { code: 'WASHOUT', value: 14 },
  frost: { code: 'FROST_HEAVE', value: -6 },
  walk: { code: 'COVERAGE', value: 2000 },
} as const;

/** Lets a site that was read to its end be read again, now. */
export function revive(game: Game, siteId: string, cause: keyof typeof revivalCauses): void {
  game.revivals.set(siteId, { ...revivalCauses[cause], at: game.now().toISOString() });
}

/** Reads the nearest sites: one begun, one done, and one done and revived by each cause. */
function showEveryPoint(game: Game, save: PlayerSave) {
  if (!save.position) throw new ApiFault(409, 'NO_POSITION');
  const anHourAgo = new Date(game.now().getTime() - hourMs).toISOString();
  const sites = sitesNear(save.position, 2000, 60)
    .map(({ site }) => site)
    .filter((site) => !site.buried && !site.isArea && site.ground?.layer);
  const read = (index: number, whole: boolean) => {
    const site = sites[index];
    if (!site) return null;
    const found = candidatesOf(site.id, site, site.ground, site.isArea, 0);
    const done = whole ? found : found.slice(0, 1);
    save.sites[site.id] = {
      ...newSavedSite(anHourAgo),
      scans: done.length,
      done: done.map(({ ordinal, genus }) => ({ ordinal, taxonId: genus.id, samples: 1 })),
      completedAt: whole ? anHourAgo : null,
      walkedM: 800,
    };
    return site.id;
  };
  const shown = {
    open: read(1, false),
    completed: read(2, true),
    rain: read(3, true),
    frost: read(4, true),
    walk: read(5, true),
  };
  for (const cause of ['rain', 'frost', 'walk'] as const) {
    if (shown[cause]) revive(game, shown[cause], cause);
  }
  return shown;
}

export function setPlayerState(game: Game, state: z.output<typeof playerStateSchema>) {
  return game.transaction(() => {
    const player =
      state.playerId === undefined ? game.players.all().at(-1) : game.players.byId(state.playerId);
    if (!player) throw new ApiFault(404, 'USER_NOT_FOUND');
    const { save } = player;
    if (state.guestDemoEnded !== undefined) save.guestDemoEnded = state.guestDemoEnded;
    if (state.adminRangeM === false) save.adminRangeM = undefined;
    else if (state.adminRangeM !== undefined) save.adminRangeM = state.adminRangeM;
    if (state.totalXp !== undefined) save.totalXp = state.totalXp;
    if (state.chargeLit !== undefined) save.charge.lit = state.chargeLit;
    if (state.firstScanDone !== undefined) save.firstScanDone = state.firstScanDone;
    if (state.walkTask) {
      Object.assign(save, { walkTask: nearlyDone(state.walkTask, game.now()), walkTaskEnd: null });
    }
    if (state.gameNameRenamed) save.gameName.renamedNotice = true;
    if (state.forgetPace) Object.assign(save, { lastScan: null, recentScans: [] });
    const points = state.showEveryPoint ? showEveryPoint(game, save) : undefined;
    game.players.put(player);
    return { playerId: player.id, level: levelOf(save.totalXp).level, points };
  });
}
