import type { Locator } from '@playwright/test';
import { pick } from '../../server/world/chance.ts';
import type { StoneMineral, StoneOpenAnswer } from '../../src/contract/pouch.ts';
import { expect } from '../game.ts';
import { key } from '../steps.ts';
import { looksOf, noteLooks } from './looks.ts';
import { handOver, playRounds, type Round } from './rounds.ts';

/** What a player was shown of a stone. */
type Inside = { playerId: string; stoneId: string; title: string };

const paths = ['/v1/me/pouch/stones/*', '/v1/me/pouch/stones/*', '/v1/me/pouch', '/v1/*'];
const stones = ['home', 'walk', 'noRock'];

/** Runs in the page: what an open stone holds, and whose it is. */
function insideStone(): string {
  const title = document.querySelector('[aria-label^="Inside: "]')?.getAttribute('aria-label');
  const stoneId = /^\/stone\/(.+)$/.exec(location.pathname)?.[1];
  if (!title || !stoneId) return '';
  const token = localStorage.getItem('yothkelva::secure:dovazerav.accessToken') ?? '';
  const claims = token.split('.')[1] ?? '';
  const playerId = JSON.parse(atob(claims.replaceAll('-', '+').replaceAll('_', '/'))).sub;
  return JSON.stringify({ playerId, stoneId, title });
}

/** Presses a key that is there, at once, even while it moves. */
const press = async (target: Locator) => {
  const front = target.last();
  if (await front.count()) await front.dispatchEvent('click', {}, { timeout: 500 }).catch(() => {});
};

/** In the pouch it leads to the first stone, and there it cleans it. */
const clean = ({ phone: { page } }: Round) => press(key(page, /^(Clean it|Try again)$/));
const leave = ({ phone: { page } }: Round) => press(key(page, 'To the pouch'));

async function fillPouch({ game, phone, note }: Round): Promise<void> {
  await phone.until('somebody plays', async () => (await game.players()).length > 0);
  await game.control('/dev/player', { stones });
  note('the pouch is full of stones');
  await phone.open('/pouch');
}

/** One thing that happens around a stone. */
async function disturb(round: Round): Promise<void> {
  const { chance, phone, game, note } = round;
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
    async () => {
      await phone.away(true);
      await aMoment();
      await phone.away(false);
    },
    async () => {
      await phone.online(false);
      await clean(round);
      await aMoment();
      await phone.online(true);
    },
    async () => {
      note('no token is good any more');
      await game.voidTokens();
    },
  ];
  await pick(things, chance)();
  await aMoment();
}

/** Every stone that is left is cleaned, until the pouch has none. */
async function settle(round: Round): Promise<void> {
  const { phone, troubles } = round;
  const { page } = phone;
  await troubles.calm();
  await phone.open('/pouch');
  await phone.until('the pouch is empty', async () => {
    if (await page.getByText("What's inside").count()) await leave(round);
    else await clean(round);
    await phone.wait(1000);
    return key(page, 'To the map').isVisible();
  });
}

/** What the server has opened for each player, and what that player was shown. */
async function check({ game, phone }: Round, gone: string[]): Promise<void> {
  const held = (await game.control('/dev/stones')) as {
    stones: { playerId: string; stoneId: string; answer: StoneOpenAnswer }[];
  };
  const opened = held.stones.map(({ playerId, stoneId, answer: { result } }): Inside => {
    const { name } = 'junk' in result ? result.junk : (result as { mineral: StoneMineral }).mineral;
    return { playerId, stoneId, title: `Inside: ${name.en}` };
  });
  const insides = (await looksOf(phone.page)).map((look): Inside => JSON.parse(look));
  expect(opened, 'mixed: shown is what this stone did not hold').toEqual(
    expect.arrayContaining(insides),
  );
  const shown = insides.map(({ stoneId }) => stoneId);
  expect(new Set(shown).size, 'doubled: a stone that had been seen').toBe(shown.length);
  // What somebody had not seen yet went with that player.
  const lost = opened.filter(
    ({ playerId, stoneId }) => !gone.includes(playerId) && !shown.includes(stoneId),
  );
  expect(lost, 'lost: a stone whose inside was never seen').toEqual([]);
  const here = opened.filter(({ playerId }) => !gone.includes(playerId));
  expect(here, 'lost: a stone that was never opened').toHaveLength(stones.length);
}

playRounds('cleaning stones', 3, async (round) => {
  const { chance, phone, troubles, game } = round;
  await noteLooks(phone.page, insideStone);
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
