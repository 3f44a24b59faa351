import type { Card } from '../../src/contract/card.ts';
import type { NewbieDay, NewbieGift, NewbieWeek } from '../../src/contract/guidance.ts';
import type { Look } from '../../src/contract/looks.ts';
import { tierRank } from '../world/finish.ts';
import { genusById, genusName } from '../world/genera.ts';
import { lookOfCondition } from '../world/looks.ts';
import { distanceM, type Position } from '../world/position.ts';
import { type Site, siteById, sitesNear } from '../world/sites.ts';
import { creatureCard, middleAge } from './cards.ts';
import { countsOf } from './counts.ts';
import type { RequestContext } from './requestContext.ts';
import { bringsSomething, siteProgress } from './siteProgress.ts';
import { giveLook } from './wardrobe.ts';

export const weekCells = 7;
const shownOnMapFrom = 2;

const gifts: readonly Omit<NewbieGift, 'state'>[] = [
  { cell: 2, kind: 'signal', xp: null },
  { cell: 3, kind: 'shinyNext', xp: null },
  { cell: 4, kind: 'xp', xp: 100 },
  { cell: 5, kind: 'cosmetic', xp: null },
  { cell: 6, kind: 'xp', xp: 100 },
  { cell: 7, kind: 'weekScreen', xp: 200 },
];

function stateOf(
  { week }: RequestContext['save'],
  gift: Omit<NewbieGift, 'state'>,
): NewbieGift['state'] {
  if (gift.cell > week.days.length) return 'ahead';
  const waits =
    (gift.kind === 'signal' && week.signalWaiting) ||
    (gift.kind === 'shinyNext' && week.shinyWaiting);
  return waits ? 'waiting' : 'given';
}

/** The player's oldest creature, by the age on its card. */
export function oldestOf(context: RequestContext): Card | null {
  const cards = Object.values(context.save.creatures).map((saved) => creatureCard(context, saved));
  return cards.toSorted((a, b) => (middleAge(b) ?? 0) - (middleAge(a) ?? 0))[0] ?? null;
}

function summaryOf(context: RequestContext): NonNullable<NewbieWeek['screenPending']> {
  const { save, lang } = context;
  const finishes = Object.values(save.creatures).map(({ finish }) => tierRank(finish));
  const oldest = oldestOf(context);
  const ageMa = oldest ? middleAge(oldest) : undefined;
  return {
    days: save.week.days.length,
    creatures: countsOf(save).creatures,
    shiny: finishes.filter((rank) => rank >= tierRank('RARE')).length,
    km: save.tallies.km ? Math.floor(save.tallies.km * 10) / 10 : null,
    oldest:
      oldest && ageMa !== undefined
        ? {
            name: genusName(genusById(oldest.cardKey)!, lang),
            ageMa: Math.round(ageMa) || ageMa,
            kind: oldest.kind ?? 'INFERRED',
          }
        : null,
  };
}

/** Null after the player has seen the summary of the week. */
export function weekRecord(context: RequestContext): NewbieWeek | null {
  const { save, local } = context;
  const { week } = save;
  if (week.seen) return null;
  const filled = week.days.length;
  return {
    cells: weekCells,
    filled,
    todayCounted: week.days.includes(local.day),
    gifts: gifts.map((gift) => ({ ...gift, state: stateOf(save, gift) })),
    showOnMap: filled >= shownOnMapFrom,
    screenPending: filled >= weekCells ? summaryOf(context) : null,
    legacyGifts: false,
  };
}

const signalWithinM = 1200;
/** Farther away, the map may not show the site where points are dense. */
const signalLostM = 1.5 * signalWithinM;

function hasSomethingNew(context: RequestContext, site: Site): boolean {
  if (site.buried) return false;
  const { next, state } = siteProgress(context, site);
  const isNew = next !== null && !context.save.creatures[next.genus.id];
  return isNew && state !== 'COMPLETED' && bringsSomething(next);
}

/**
 * Puts the week's gift signal at a nearby site with something new. Moves it if that site gets too
 * far away, or has nothing new left.
 */
export function placeGiftSignal(context: RequestContext, at: Position): void {
  const { week } = context.save;
  const site = siteById(week.signalSite ?? '');
  if (site && (distanceM(site, at) > signalLostM || !hasSomethingNew(context, site))) {
    week.signalWaiting = true;
    week.signalSite = null;
  }
  if (!week.signalWaiting) return;
  const spot = sitesNear(at, signalWithinM, 100).find((near) =>
    hasSomethingNew(context, near.site),
  );
  if (!spot) return;
  week.signalWaiting = false;
  week.signalSite = spot.site.id;
}

/**
 * The first scan of a day fills a cell. The caller has to add the experience and report the look.
 */
export function fillWeekDay(context: RequestContext): {
  day: NewbieDay | null;
  xp: number;
  look: Look | null;
} {
  const { save, local, lang } = context;
  const { week } = save;
  const nothing = { day: null, xp: 0, look: null };
  if (week.seen || week.days.length >= weekCells || week.days.includes(local.day)) return nothing;
  week.days.push(local.day);
  const cell = week.days.length;
  const gift = gifts.find((item) => item.cell === cell);
  if (!gift) return { ...nothing, day: { cell, gift: null } };
  if (gift.kind === 'signal') week.signalWaiting = true;
  if (gift.kind === 'shinyNext') week.shinyWaiting = true;
  const look =
    gift.kind === 'cosmetic' ? giveLook(save, lookOfCondition('gift', 'newbieWeek'), lang) : null;
  const day: NewbieDay = {
    cell,
    gift: {
      kind: gift.kind,
      state: stateOf(save, gift),
      ...(gift.xp ? { xp: gift.xp } : {}),
      ...(look ? { lookId: look.id } : {}),
    },
  };
  return { day, xp: gift.xp ?? 0, look };
}
