import { pick, type Random, shuffled } from '../../world/chance.ts';
import type { Position } from '../../world/position.ts';
import { newGuestKeys, startTestServer, type TestServer } from '../testServer.ts';
import { compareDay } from './compare.ts';
import { give, openGifts, openTrades, shelve, swap } from './giving.ts';
import { hearMe } from './hear.ts';
import { hearPouch } from './hearPouch.ts';
import {
  celebrate,
  dressUp,
  openAlbum,
  openStones,
  readSummary,
  share,
  study,
  swapTask,
} from './home.ts';
import { enterCode, openInviteGifts } from './inviting.ts';
import { signInAgain, signUp } from './joining.ts';
import { newLedger } from './ledger.ts';
import { overhear, type PrivacyCheck } from './overhear.ts';
import { endFriendship, leaveGame } from './parting.ts';
import { newPerson, type Person } from './person.ts';
import { newPhone } from './phone.ts';
import { type Clock, hourMs, type Player } from './player.ts';
import { playFromSeed } from './sameWeeks.ts';
import { endQuietWalk, goForWalk, lookAround, rest } from './walking.ts';

export type Fault = { what: string; values: object; who: string; day: number };

/** Enough players to give and trade. */
export const villagers = 5;

type Home = Position & { timezone: string };

/** At the coast and inland, on old and young rock. */
const homes: readonly Home[] = [
  { lat: 55.7558, lng: 37.6173, timezone: 'Europe/Moscow' },
  { lat: 50.7184, lng: -2.9376, timezone: 'Europe/London' },
  { lat: 48.8566, lng: 2.3522, timezone: 'Europe/Paris' },
  { lat: 59.9386, lng: 30.3141, timezone: 'Europe/Moscow' },
  { lat: 41.9028, lng: 12.4964, timezone: 'Europe/Rome' },
  { lat: 64.1466, lng: -21.9426, timezone: 'Atlantic/Reykjavik' },
  { lat: 30.0444, lng: 31.2357, timezone: 'Africa/Cairo' },
];

/**
 * One player of each simulation is here: midnight comes during walks, and the seasons are southern.
 */
const fiji: Home = { lat: -18.1416, lng: 178.4419, timezone: 'Pacific/Fiji' };

/** Players should have neighbours, and trading partners on other rock. */
const townsOfVillage = 2;
/** A random offset, so that each player starts a few streets from the centre. */
const aside = (chance: Random) => (chance() - 0.5) * 0.03;

type Village = {
  url: string;
  clock: Clock;
  chance: Random;
  agree(player: Player): Player['agree'];
  players: Player[];
  /** Codes of links that were sent. The first player to look opens them. */
  mail: string[];
  phones: number;
  privacyCheck: PrivacyCheck;
};

async function clockOf(table: TestServer): Promise<Clock> {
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

/** Creates a player, who begins as a guest. */
async function beginToPlay(village: Village, person: Person, home: Position, timezone: string) {
  const { clock, chance, url, privacyCheck } = village;
  village.phones += 1;
  const key = `phone-${village.phones}-of-${person.realName}`;
  const phone = newPhone({ url, key, timezone, chance, carry: privacyCheck.carrierOf(person) });
  const { accessToken } = await phone.call('POST /v1/auth/guest', { body: newGuestKeys() });
  phone.token = accessToken;
  const { user } = await phone.call('GET /v1/me');
  const push = { token: `push-${key}`, platform: 'android', locale: 'en', lowTide: true } as const;
  await phone.call('POST /v1/me/push-token', { body: { ...push, timezone } });
  const player: Player = {
    person,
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

/** Plays as a guest on a second phone, then signs in there. */
async function playElsewhere(village: Village, player: Player): Promise<void> {
  const { phone, at, chance, person } = player;
  const elsewhere = await beginToPlay(village, person, at, phone.timezone);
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

/** Reads the notifications that have arrived since the last call. */
async function messagesOf({ url }: Village, { phone }: Player): Promise<string> {
  const answer = await fetch(`${url}/dev/push?token=push-${phone.key}`);
  const reader = answer.body!.getReader();
  const { value } = await reader.read();
  await reader.cancel();
  return new TextDecoder().decode(value);
}

async function playDay(village: Village, player: Player): Promise<void> {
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
  await maybe(0.2, share);
  await maybe(0.2, celebrate);
  await maybe(0.02, endFriendship);
  await maybe(0.5, shelve);
  await maybe(0.5, swap);
  for (let gifts = 0; gifts < 2; gifts += 1) {
    const code = await give(player);
    if (code) mail.push(code);
  }
  if (!ledger.guest) await maybe(0.05, () => playElsewhere(village, player));
  await openInviteGifts(player);
  await openTrades(player);
  await maybe(0.8, readSummary);
}

/**
 * Simulates a few players for some days through the app's API. Reports responses that contradict
 * each other, and promised rewards that never arrived. `number` is the random seed.
 */
export async function simulateVillage(number: number, days: number): Promise<Fault[]> {
  const { chance, release } = playFromSeed(number);
  const table = await startTestServer();
  const faults: Fault[] = [];
  let day = 1;
  try {
    const clock = await clockOf(table);
    const towns = shuffled(homes, chance).slice(0, townsOfVillage);
    const village: Village = {
      url: table.server.url,
      clock,
      chance,
      privacyCheck: await overhear(table, clock, number, (what, values, who) =>
        faults.push({ what, values, who, day }),
      ),
      agree:
        ({ person: { realName: who } }) =>
        (what, values) => {
          const told = Object.values(values).filter((value) => value !== undefined);
          if (new Set(told.map((value) => JSON.stringify(value))).size > 1) {
            faults.push({ what, values, who, day });
          }
        },
      players: [],
      mail: [],
      phones: 0,
    };
    for (; day <= days; day += 1) {
      if (village.players.length < villagers) {
        const isInFiji = village.players.some(({ phone }) => phone.timezone === fiji.timezone);
        const { timezone, lat, lng } = isInFiji ? pick(towns, chance) : fiji;
        const home = { lat: lat + aside(chance), lng: lng + aside(chance) };
        const person = newPerson(`somebody-${day}-of-village-${number}`);
        village.players.push(await beginToPlay(village, person, home, timezone));
      }
      const morning = village.clock.now().getTime();
      for (const player of shuffled(village.players, chance)) {
        if (chance() < 0.15) continue;
        // After an error, continue with the next day.
        const giveUp = ({ message: what, stack }: Error) =>
          faults.push({ what, values: { stack }, who: player.person.realName, day });
        await playDay(village, player).catch(giveUp);
        await compareDay(player).catch(giveUp);
        village.privacyCheck.read(
          player.person,
          'a notification',
          await messagesOf(village, player),
        );
        if (chance() > 0.01) continue;
        village.players = village.players.filter((other) => other !== player);
        const { user } = await player.phone.call('GET /v1/me');
        await leaveGame(
          player,
          village.players.map(({ ledger }) => ledger),
        );
        player.person.secrets.add(player.ledger.playerId);
        await village.privacyCheck.farewell(player.person, user.gameName?.en ?? '');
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
