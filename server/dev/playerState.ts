import { z } from 'zod';
import type { Game } from '../game.ts';
import { HttpError } from '../http/httpError.ts';
import { makeAskDue } from '../play/asks.ts';
import { catchUp } from '../play/catchUp.ts';
import { kitItemIds } from '../play/kit.ts';
import type { RequestContext } from '../play/requestContext.ts';
import { endWalkSoon, walkFar } from '../play/walks.ts';
import { nearlyDone } from '../play/walkTasks.ts';
import type { Player } from '../store/players.ts';
import { levelOf } from '../world/levels.ts';
import { looks } from '../world/looks.ts';
import { sitesNear } from '../world/sites.ts';
import {
  completeCreature,
  fillAlbum,
  readBefore,
  receiveAllCreatures,
  receivePlaces,
} from './fillCollection.ts';
import { fillPouch, readyStudy } from './fillPouch.ts';
import { comeHome } from './fillWalk.ts';
import { present, receiveLatest, receiveSpares } from './inhabitants.ts';

const hourMs = 3600 * 1000;

const revivalCauses = {
  rain: { code: 'WASHOUT', value: 14 },
  frost: { code: 'FROST_HEAVE', value: -6 },
  walk: { code: 'COVERAGE', value: 2000 },
} as const;

/** Revives a completed site. */
export function revive(game: Game, siteId: string, cause: keyof typeof revivalCauses): void {
  game.revivals.set(siteId, { ...revivalCauses[cause], at: game.now().toISOString() });
}

/** Sets the state of the nearest sites: one begun, one completed, and one revived by each cause. */
function showEveryPoint({ game, save }: RequestContext) {
  if (!save.position) throw new HttpError(409, 'NO_POSITION');
  const anHourAgo = new Date(game.now().getTime() - hourMs).toISOString();
  const sites = sitesNear(save.position, 2000, 60)
    .map(({ site }) => site)
    .filter((site) => !site.buried && !site.isArea && site.ground?.layer);
  const read = (index: number, whole: boolean) => {
    const site = sites[index];
    if (!site) return null;
    save.sites[site.id] = readBefore(site, anHourAgo, whole);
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

type State<Schema extends z.ZodType> = {
  schema: Schema;
  /** The returned fields are added to the response. */
  set(context: RequestContext, value: z.output<Schema>): unknown;
};
const state = <Schema extends z.ZodType>(
  schema: Schema,
  set: State<Schema>['set'],
): State<Schema> => ({ schema, set });

const yes = z.literal(true);
const dayMs = 24 * hourMs;

const states = {
  guestDemoEnded: state(z.boolean(), ({ save }, ended) => {
    save.guestDemoEnded = ended;
  }),
  /** Null: an administrator without a larger scan range. False: no administrator. */
  adminRangeM: state(
    z.union([z.number().min(0), z.null(), z.literal(false)]),
    ({ save }, range) => {
      save.adminRangeM = range === false ? undefined : range;
    },
  ),
  totalXp: state(z.int().min(0).max(1_000_000), ({ save }, xp) => {
    save.totalXp = xp;
  }),
  /** Lit segments of the scan charge. With 4, the next scan is the fifth. */
  chargeLit: state(z.int().min(0).max(4), ({ save }, lit) => {
    save.charge.lit = lit;
  }),
  firstScanDone: state(z.boolean(), ({ save }, done) => {
    save.firstScanDone = done;
  }),
  /** Forgets the last scans, so that the next one can be anywhere and at any time. */
  forgetPace: state(z.boolean(), ({ save }, forget) => {
    if (!forget) return;
    save.lastScan = null;
    save.recentScans = [];
  }),
  gameNameRenamed: state(z.boolean(), ({ save }, renamed) => {
    save.gameName.renamedNotice = renamed;
  }),
  /** A walk task of this kind that is almost complete. */
  walkTask: state(z.enum(['scan', 'scanNew', 'walk', 'weather']), ({ save, now }, kind) => {
    save.walkTask = nearlyDone(kind, now);
    save.walkTaskEnd = null;
  }),
  /** A walk of this length that can be ended. */
  walkedKm: state(z.number().min(0.1).max(100), (context, km) => {
    walkFar(context, km);
  }),
  /** Ends the walk, with an unread summary. */
  walkEnded: state(yes, (context) => endWalkSoon(context)),
  /**
   * A finished walk past eight places, with something in each row of the summary, or only its
   * route.
   */
  walkBrought: state(z.enum(['everything', 'route']), comeHome),
  /** The starter kit lacks only this goal. */
  kitLacks: state(z.enum(kitItemIds), ({ save, now }, left) => {
    const done = kitItemIds.filter((id) => id !== left).map((id) => [id, now.toISOString()]);
    save.kit = { done: Object.fromEntries(done), closedAt: null, screenSeen: false };
  }),
  /** The starter kit is complete, and its celebration was shown. */
  kitDone: state(yes, ({ save, now }) => {
    const doneAt = now.toISOString();
    const done = Object.fromEntries(kitItemIds.map((id) => [id, doneAt]));
    save.kit = { done, closedAt: doneAt, screenSeen: true };
  }),
  /** Number of completed days in the newbie week. The next one can follow today. */
  weekDays: state(z.int().min(0).max(6), ({ save, now }, count) => {
    const dayBefore = (days: number) => new Date(now.getTime() - days * dayMs).toISOString();
    const days = Array.from({ length: count }, (_, i) => dayBefore(count + 1 - i).slice(0, 10));
    save.week.days = days;
    save.week.seen = false;
  }),
  /** The next response with a soft ask contains this one, if it is still possible. */
  askDue: state(z.enum(['notifications', 'signin']), ({ save }, kind) => makeAskDue(save, kind)),
  /** Replaces the stones in the pouch: from home, from a walk, or from a walk on unknown rock. */
  stones: state(z.array(z.enum(['home', 'walk', 'noRock'])).max(6), fillPouch),
  /** Gives the player these creatures, such as "smilodon", with a spare of each. */
  spares: state(z.array(z.string()).max(20), receiveSpares),
  /** Three creatures have enough samples for the second or third star, or have all stars. */
  study: state(z.enum(['second', 'third', 'whole']), readyStudy),
  everyLook: state(yes, ({ save }) => {
    for (const { id } of looks) save.looks[id] ??= { isNew: true };
  }),
  everyCreature: state(yes, receiveAllCreatures),
  /** The latest creature becomes one from another player. */
  receivedBy: state(z.enum(['gift', 'trade']), receiveLatest),
  /** Number of past days with a scan. Trading requires three. */
  fieldDays: state(z.int().min(0).max(1000), ({ save, now }, count) => {
    save.met.days = Array.from({ length: count }, (_, i) =>
      new Date(now.getTime() - (i + 1) * dayMs).toISOString().slice(0, 10),
    );
  }),
  /** Another player gives a creature. For `link`, the response contains the link. */
  present: state(
    z.strictObject({ way: z.enum(['link', 'friend', 'trade']), taxonId: z.string().optional() }),
    (context, { way, taxonId }) => present(context, way, taxonId),
  ),
  places: state(z.int().min(1).max(2000), receivePlaces),
  /** Fills the current volume except for one cell. The response names the missing creature. */
  albumLacksOne: state(yes, fillAlbum),
  /** Removes all albums. The creatures found so far become early finds. */
  earlyFinds: state(yes, ({ save }) => {
    save.albums = {};
    save.currentAlbum = null;
  }),
  completedWhileAway: state(yes, completeCreature),
  /** Sets the sites around the player's last position to all states that a point can have. */
  showEveryPoint: state(yes, (context) => ({ points: showEveryPoint(context) })),
};

type StateName = keyof typeof states;
const stateNames = Object.keys(states) as StateName[];

export const playerStateSchema = z.strictObject({
  playerId: z.string().optional(),
  ...(Object.fromEntries(stateNames.map((name) => [name, states[name].schema.optional()])) as {
    [Name in StateName]: z.ZodOptional<(typeof states)[Name]['schema']>;
  }),
});

/** Simulated players have neither a device nor an account. */
const isPlayed = ({ deviceId, googleSub }: Player) => deviceId !== null || googleSub !== null;

/** Without an id, the latest player. */
export function playerMeant(game: Game, id?: string): Player {
  const player = id === undefined ? game.players.all().findLast(isPlayed) : game.players.byId(id);
  if (!player) throw new HttpError(404, 'USER_NOT_FOUND');
  return player;
}

export function setPlayerState(game: Game, wanted: z.output<typeof playerStateSchema>) {
  return game.transaction(() => {
    const player = playerMeant(game, wanted.playerId);
    const context = catchUp({ game, player, headers: {}, lang: 'en', isLocal: true });
    const changed = stateNames
      .filter((name) => wanted[name] !== undefined)
      .map((name) => (states[name] as State<z.ZodType>).set(context, wanted[name]));
    const { level } = levelOf(player.save.totalXp);
    return Object.assign({ playerId: player.id, level }, ...changed);
  });
}
