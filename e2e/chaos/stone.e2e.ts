import type { Locator } from '@playwright/test';
import { pick } from '../../server/world/chance.ts';
import type { StoneMineral, StoneOpenAnswer } from '../../src/contract/pouch.ts';
import { expect } from '../game.ts';
import { button } from '../steps.ts';
import { commonFaults, handOver, playRounds, type Round } from './rounds.ts';
import { recordSeen, seenBy } from './seenLog.ts';

/** A mineral that a player has seen in an opened stone. */
type Inside = { playerId: string; stoneId: string; title: string };

const paths = ['/v1/me/pouch/stones/*', '/v1/me/pouch/stones/*', '/v1/me/pouch', '/v1/*'];
const stones = ['home', 'walk', 'noRock'];

/** Runs in the page. Returns the content of the open stone, and the player who was signed in. */
function insideStone(): string {
  const title = document.querySelector('[aria-label^="Inside: "]')?.getAttribute('aria-label');
  const stoneId = /^\/stone\/(.+)$/.exec(location.pathname)?.[1];
  if (!title || !stoneId) return '';
  const token = localStorage.getItem('yothkelva::secure:dovazerav.accessToken') ?? '';
  const claims = token.split('.')[1] ?? '';
  const playerId = JSON.parse(atob(claims.replaceAll('-', '+').replaceAll('_', '/'))).sub;
  return JSON.stringify({ playerId, stoneId, title });
}

/** Presses a button if it exists, immediately, even while it moves. */
const press = async (target: Locator) => {
  const front = target.last();
  if (await front.count()) await front.dispatchEvent('click', {}, { timeout: 500 }).catch(() => {});
};

/** In the pouch, this button opens the first stone. On the stone's screen, it cleans it. */
const clean = ({ phone: { page } }: Round) => press(button(page, /^(Clean it|Try again)$/));
const leave = ({ phone: { page } }: Round) => press(button(page, 'To the pouch'));

async function fillPouch({ game, phone, note }: Round): Promise<void> {
  await phone.until('a player is signed in', async () => (await game.players()).length > 0);
  await game.control('/dev/player', { stones });
  note('the pouch is full of stones');
  await phone.open('/pouch');
}

/** Does one random thing that can interfere with a stone. */
async function disturb(round: Round): Promise<void> {
  const { chance, phone } = round;
  const aMoment = () => phone.wait(chance() ** 3 * 30_000);
  const things: (() => Promise<unknown>)[] = [
    aMoment,
    () => clean(round),
    () => leave(round),
    () => phone.open(pick(['/', '/pouch', '/stones'], chance)),
    async () => {
      await phone.close();
      await phone.open('/pouch');
    },
    ...commonFaults(round, async () => {
      await clean(round);
      await aMoment();
    }),
  ];
  await pick(things, chance)();
  await aMoment();
}

/** Stops all faults, and cleans the remaining stones until the pouch has none. */
async function settle(round: Round): Promise<void> {
  const { phone, troubles } = round;
  const { page } = phone;
  await troubles.calm();
  await phone.open('/pouch');
  await phone.until('the pouch is empty', async () => {
    if (await page.getByText("What's inside").count()) await leave(round);
    else await clean(round);
    await phone.wait(1000);
    return button(page, 'To the map').isVisible();
  });
}

/** Compares the stones opened on the server with those that each player has seen. */
async function check({ game, phone }: Round, gone: string[]): Promise<void> {
  const held = (await game.control('/dev/stones')) as {
    stones: { playerId: string; stoneId: string; answer: StoneOpenAnswer }[];
  };
  const opened = held.stones.map(({ playerId, stoneId, answer: { result } }): Inside => {
    const { name } = 'junk' in result ? result.junk : (result as { mineral: StoneMineral }).mineral;
    return { playerId, stoneId, title: `Inside: ${name.en}` };
  });
  const insides = (await seenBy(phone.page)).map((look): Inside => JSON.parse(look));
  expect(opened, 'mixed up: the content of another stone').toEqual(expect.arrayContaining(insides));
  const shown = insides.map(({ stoneId }) => stoneId);
  expect(new Set(shown).size, 'doubled: a stone that had been seen').toBe(shown.length);
  // A player who gave the phone away cannot see the remaining stones.
  const lost = opened.filter(
    ({ playerId, stoneId }) => !gone.includes(playerId) && !shown.includes(stoneId),
  );
  expect(lost, 'lost: an opened stone whose content was never shown').toEqual([]);
  const here = opened.filter(({ playerId }) => !gone.includes(playerId));
  expect(here, 'lost: a stone that was never opened').toHaveLength(stones.length);
}

playRounds('cleaning stones', 3, async (round) => {
  const { chance, phone, troubles, game } = round;
  await recordSeen(phone.page, insideStone);
  await phone.open();
  await fillPouch(round);
  const gone: string[] = [];
  const handsOver = chance() < 0.25;
  for (let step = 0; step < 3; step += 1) {
    while (chance() < 0.5) await troubles.stir(paths);
    await clean(round);
    await phone.wait(chance() * 2000);
    await clean(round);
    while (chance() < 0.6) await disturb(round);
    if (chance() < 0.7) await leave(round);
    if (step === 0 && handsOver) {
      await troubles.calm();
      gone.push(...(await game.players()).map(({ id }) => id));
      await handOver(round);
      await fillPouch(round);
    }
  }
  await settle(round);
  await check(round, gone);
});
