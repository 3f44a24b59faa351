import { compareAges } from './compareAges.ts';
import { compareBadges, compareLooks } from './compareBadges.ts';
import { compareAlbums, compareFinds, comparePouch } from './compareCollection.ts';
import { comparePromises } from './comparePromises.ts';
import { hearPouch } from './hearPouch.ts';
import { hourMs, type Player, type Values } from './player.ts';
import { type Read, readAll, size, species, sum } from './readAll.ts';

/**
 * As the app's texts promise: trading starts on the third day, and invitation codes work in the
 * first week.
 */
const tradeDays = 3;
const codeMs = 7 * 24 * hourMs;

/** Each line has one value, as different responses and the ledger show it. */
function compareNumbers(read: Read, { ledger, agree, clock }: Player): void {
  const { me, collection, assemblies, trades, pouch, friends, invite } = read;
  const isNew = clock.now().getTime() - ledger.beganAt < codeMs;
  const { scanner, newbieWeek, progress } = me;
  const week = newbieWeek?.screenPending;
  const lines: Record<string, Values> = {
    creatures: {
      album: species(read)?.cards,
      ledger: size(ledger.creatures),
      week: week?.creatures,
    },
    cards: {
      account: progress.collection.totals.cards,
      album: collection.totals.cards,
      tracks: sum(collection.tracks.map(({ items }) => items.length)),
      ledger: size(ledger.creatures) + ledger.ground.size,
    },
    'scanned points': {
      account: progress.collection.sites.total,
      ledger: ledger.sites.size,
    },
    'points found first': { account: progress.collection.firstFound, ledger: ledger.firstFinds },
    'unfinished rare creatures': { album: assemblies.total, ledger: size(ledger.begun) },
    'found parts': {
      album: sum(assemblies.items.map(({ partsResolved }) => partsResolved)),
      ledger: sum(Object.values(ledger.begun).map(({ found }) => found)),
    },
    experience: { account: scanner?.totalXp, ledger: ledger.xp },
    'experience to the next level': {
      account: scanner?.xpToNext,
      ledger: scanner?.nextLevelXp && scanner.nextLevelXp - ledger.xp,
    },
    scans: { account: progress.collection.samples, made: ledger.scans },
    'days with a scan': { trades: trades.status.fieldDays.days, ledger: ledger.days.size },
    'the reason why trading is blocked': {
      trades: ['login', 'early'].find((reason) => reason === trades.blocked) ?? null,
      ledger: ledger.guest ? 'login' : ledger.days.size < tradeDays ? 'early' : null,
    },
    'possible trades': {
      trades: trades.blocked ? undefined : trades.total,
      pouch: pouch.trade?.pairs ?? undefined,
    },
    'days of the first week': {
      account: newbieWeek?.filled,
      ledger: Math.min(7, ledger.weekCells),
    },
    'starter kit': { account: me.starterKit?.done, ledger: ledger.kitDone.size },
    'scan charge': { account: me.scanCharge?.lit, ledger: ledger.lit },
    'a stone is owed': {
      account: me.scanCharge?.stonePending,
      promised: ledger.owedStones > 0,
    },
    'a reached goal is still shown': {
      map: Object.values(ledger.cells).some((cells) => cells[read.goal?.taxonId ?? '']),
      expected: false,
    },
    'the goal that the player chose': {
      map: read.goal?.suggested === false ? read.goal.taxonId : null,
      ledger: ledger.goal,
    },
    friends: {
      list: friends.map(({ id }) => id).sort(),
      ledger: [...ledger.friends].map(({ playerId }) => playerId).sort(),
    },
    'an invitation code can be entered': {
      account: me.invite?.redeem.open,
      ledger: isNew && !ledger.invitedBy,
    },
    'accepted invitations': { invite: invite?.friendsCount, ledger: ledger.invited.size },
  };
  for (const [what, values] of Object.entries(lines)) agree(what, values);
}

/** Checks after each day that all responses agree, and that all promised rewards have arrived. */
export async function compareDay(player: Player): Promise<void> {
  const read = await readAll(player);
  hearPouch(player, read.pouch);
  compareNumbers(read, player);
  compareAlbums(read, player);
  compareFinds(read, player);
  comparePouch(read, player);
  compareBadges(read, player);
  compareLooks(read, player);
  await compareAges(read, player);
  await comparePromises(read, player);
}
