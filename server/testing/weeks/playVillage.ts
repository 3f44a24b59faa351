import { type Chance, pick, shuffled } from '../../world/chance.ts';
import type { Position } from '../../world/position.ts';
import { newGuestKeys, setTable, type Table } from '../play.ts';
import { compareDay } from './compare.ts';
import { give, openGifts, openTrades, shelve, swap } from './giving.ts';
import { hearMe } from './hear.ts';
import { hearPouch } from './hearPouch.ts';
import { celebrate, dressUp, openAlbum, openStones, readSummary, study, swapTask } from './home.ts';
import { enterCode, openInviteGifts } from './inviting.ts';
import { signInAgain, signUp } from './joining.ts';
import { newLedger } from './ledger.ts';
import { endFriendship, leaveGame } from './parting.ts';
import { newPhone } from './phone.ts';
import { type Clock, hourMs, type Player } from './player.ts';
import { playFromSeed } from './sameWeeks.ts';
import { endQuietWalk, goForWalk, lookAround, rest } from './walking.ts';

export type Fault = { what: string; tellings: object; who: string; day: number };

/** Enough of them to give and to trade. */
export const villagers = 5;

/** By the sea and inland, on old and on young rock. */
const homes: readonly (Position & { timezone: string })[] = [
  { lat: 55.7558, lng: 37.6173, timezone: 'Europe/Moscow' },
  { lat: 50.7184, lng: -2.9376, timezone: 'Europe/London' },
  { lat: 48.8566, lng: 2.3522, timezone: 'Europe/Paris' },
  { lat: 59.9386, lng: 30.3141, timezone: 'Europe/Moscow' },
  { lat: 41.9028, lng: 12.4964, timezone: 'Europe/Rome' },
  { lat: 64.1466, lng: -21.9426, timezone: 'Atlantic/Reykjavik' },
  { lat: 30.0444, lng: 31.2357, timezone: 'Africa/Cairo' },
];

type Village = {
  url: string;
  clock: Clock;
  chance: Chance;
  agree(player: Player): Player['agree'];
  players: Player[];
  /** Codes of gifts that were sent by a link: whoever looks first has them. */
  mail: string[];
};

async function clockOf(table: Table): Promise<Clock> {
  const { body } = await table.call('GET', '/dev/world');
  let now = Date.parse(body.now);
  return {
    now: () => new Date(now),
    pass: async (ms) => {
      await table.call('POST', '/dev/clock', { body: { hours: ms / hourMs } });
      now += ms;
    },
  };
}

/** Somebody begins to play, as everybody does: as a guest. */
async function beginToPlay(village: Village, name: string, home: Position, timezone: string) {
  const { clock, chance, url } = village;
  const phone = newPhone(url, `phone-of-${name}`, timezone, chance);
  const { accessToken } = await phone.call('POST /v1/auth/guest', { body: newGuestKeys() });
  phone.token = accessToken;
  const { user } = await phone.call('GET /v1/me');
  const player: Player = {
    name,
    phone,
    ledger: newLedger(user.id ?? '', clock.now().getTime()),
    at: { lat: home.lat, lng: home.lng },
    countedTo: { lat: home.lat, lng: home.lng },
    invite: null,
    clock,
    chance,
    agree: () => {},
  };
  player.agree = village.agree(player);
  hearPouch(player, await phone.call('GET /v1/me/pouch'));
  return player;
}

/** The player has left the phone at home, and plays on another one as a guest before signing in there. */
async function playElsewhere(village: Village, player: Player, day: number): Promise<void> {
  const { phone, at, chance, name } = player;
  const elsewhere = await beginToPlay(village, `${name}-${day}`, at, phone.timezone);
  await goForWalk(elsewhere, 1 + Math.floor(chance() * 6));
  await openStones(elsewhere);
  const all = village.players.map((other) => other.ledger);
  if (Object.keys(elsewhere.ledger.creatures).length > 0) {
    await openGifts(elsewhere, village.mail, all);
  }
  endQuietWalk(player);
  await openStones(player);
  await signInAgain(player, elsewhere, all);
}

async function playDay(village: Village, player: Player, day: number): Promise<void> {
  const { chance, ledger, phone } = player;
  const { mail } = village;
  const others = village.players.filter((other) => other !== player && !other.ledger.guest);
  const maybe = async (odds: number, deed: (player: Player) => Promise<unknown>) => {
    if (chance() < odds) await deed(player);
  };
  await lookAround(player, 300);
  await hearMe(player);
  await openTrades(player);
  await openInviteGifts(player);
  if (others.length > 0) await maybe(0.3, () => enterCode(player, pick(others, chance)));

  const { user } = await hearMe(player);
  if (ledger.guest && (user.guestDemoEnded || chance() < 0.2)) await signUp(player);
  if (!ledger.guest) player.invite ??= await phone.call('GET /v1/me/invite');
  await goForWalk(player, 2 + Math.floor(chance() * 8));
  await rest(player, chance() * hourMs);

  const ledgers = village.players.map((other) => other.ledger);
  if (Object.keys(ledger.creatures).length > 0) await openGifts(player, mail, ledgers);
  await maybe(0.8, openStones);
  await maybe(0.7, study);
  await maybe(0.5, openAlbum);
  await maybe(0.3, dressUp);
  await maybe(0.2, swapTask);
  await maybe(0.2, celebrate);
  await maybe(0.02, endFriendship);
  await maybe(0.5, shelve);
  await maybe(0.5, swap);
  for (let gifts = 0; gifts < 2; gifts += 1) {
    const code = await give(player);
    if (code) mail.push(code);
  }
  if (!ledger.guest) await maybe(0.05, () => playElsewhere(village, player, day));
  await openInviteGifts(player);
  await openTrades(player);
  await maybe(0.8, readSummary);
}

/**
 * Lets a few players live together for some days, through the calls that the app makes. Whatever two
 * answers tell differently, and whatever was promised and did not come, is a fault. The same number plays
 * the same village again.
 */
export async function playVillage(number: number, days: number): Promise<Fault[]> {
  const { chance, release } = playFromSeed(number);
  const table = await setTable();
  const faults: Fault[] = [];
  let day = 1;
  try {
    const village: Village = {
      url: table.server.url,
      clock: await clockOf(table),
      chance,
      agree:
        ({ name: who }) =>
        (what, tellings) => {
          const told = Object.values(tellings).filter((value) => value !== undefined);
          if (new Set(told.map((value) => JSON.stringify(value))).size > 1) {
            faults.push({ what, tellings, who, day });
          }
        },
      players: [],
      mail: [],
    };
    for (; day <= days; day += 1) {
      if (village.players.length < villagers) {
        const { timezone, ...home } = pick(homes, chance);
        const name = `player-${number}-${day}`;
        village.players.push(await beginToPlay(village, name, home, timezone));
      }
      const morning = village.clock.now().getTime();
      for (const player of shuffled(village.players, chance)) {
        if (chance() < 0.15) continue;
        // Refused, or at a loss after an earlier fault: the player goes on the next day.
        const giveUp = ({ message: what, stack }: Error) =>
          faults.push({ what, tellings: { stack }, who: player.name, day });
        await playDay(village, player, day).catch(giveUp);
        await compareDay(player).catch(giveUp);
        if (chance() > 0.01) continue;
        village.players = village.players.filter((other) => other !== player);
        await leaveGame(
          player,
          village.players.map(({ ledger }) => ledger),
        );
      }
      const next = morning + 24 * hourMs - village.clock.now().getTime();
      await village.clock.pass(Math.max(hourMs, next));
    }
  } finally {
    release();
    await table.close();
  }
  return faults;
}
