import { pick } from '../../server/world/chance.ts';
import type { MeAnswer } from '../../src/contract/account.ts';
import type { LooksAnswer } from '../../src/contract/looks.ts';
import { expect } from '../game.ts';
import { button } from '../steps.ts';
import { commonFaults, handOver, playRounds, type Round } from './rounds.ts';

const paths = [
  '/v1/walks/*',
  '/v1/walks/*',
  '/v1/walk-task/replace',
  '/v1/walk-task/replace',
  '/v1/looks/wear',
  '/v1/looks/wear',
  '/v1/looks',
  '/v1/me',
  '/v1/*',
];
/** The length identifies a walk. */
const walks = [1.1, 2.2, 3.3];

/** Runs in the page. Records the length of each walk whose summary opens. */
function noteSummaries(): void {
  let open: string | undefined;
  new MutationObserver(() => {
    const km = /(\d\.\d)\skm\s·\spoints/.exec(document.body.textContent ?? '')?.[1];
    if (km === open) return;
    open = km;
    const told = JSON.parse(localStorage.getItem('told') ?? '[]');
    if (km) localStorage.setItem('told', JSON.stringify([...told, km]));
  }).observe(document, { childList: true, subtree: true });
}

const told = ({ phone: { page } }: Round): Promise<string[]> =>
  page.evaluate(() => JSON.parse(localStorage.getItem('told') ?? '[]'));

/**
 * Reads a path of the API as the player who is signed in. The app may still be renewing a token that
 * has become invalid.
 */
async function held<Answer>({ phone }: Round, path: string): Promise<Answer> {
  let answer: Answer | null = null;
  await phone.until(`${path} responds`, async () => {
    answer = await phone.page.evaluate(async (address) => {
      const token = localStorage.getItem('yothkelva::secure:dovazerav.accessToken');
      const response = await fetch(address, { headers: { authorization: `Bearer ${token}` } });
      return response.ok ? response.json() : null;
    }, path);
    return answer !== null;
  });
  return answer!;
}

const endWalk = ({ phone }: Round) => phone.press(button(phone.page, 'Walk summary'));

async function swapTask({ phone }: Round): Promise<void> {
  const { page } = phone;
  await phone.press(button(page, /^Walk task: .+ Open$/));
  await phone.wait(1000);
  await phone.press(button(page, 'Another task'));
}

async function wearLook({ phone, chance }: Round): Promise<void> {
  await phone.open('/looks');
  await phone.wait(2000);
  const look = pick(['Field case', 'Red desert', 'Deep sea', 'Chalk cliff'], chance);
  await phone.press(button(phone.page, new RegExp(`^${look}`)));
}

/** The summary must appear, whatever the faults did to the end of the walk. */
async function comeHome(round: Round, km: string): Promise<void> {
  const { phone, troubles } = round;
  await troubles.calm();
  await phone.open();
  await phone.until(`the summary of the ${km} km walk`, async () => {
    await endWalk(round);
    return (await told(round)).includes(km);
  });
  await phone.until('the summary is closed', async () => {
    await phone.press(phone.page.getByRole('link', { name: 'To the album' }));
    return phone.page.getByRole('tab', { name: 'Map' }).isVisible();
  });
}

playRounds('walking', 3, async (round) => {
  const { chance, phone, game, troubles } = round;
  const { page } = phone;
  await page.addInitScript(noteSummaries);
  const begin = () =>
    game.control('/dev/player', { kitDone: true, everyLook: true, walkTask: 'scan' });
  await phone.open();
  await phone.until('a player is signed in', async () => (await game.players()).length > 0);
  await begin();

  const things: (() => Promise<unknown>)[] = [
    () => endWalk(round),
    () => swapTask(round),
    () => wearLook(round),
    () => phone.open(pick(['/', '/badges', '/walk-summary'], chance)),
    ...commonFaults(round, () => swapTask(round)),
  ];
  const toTell = walks.map(String);
  const handsOver = chance() < 0.25;
  for (const km of walks) {
    await game.control('/dev/player', { walkedKm: km });
    await phone.open();
    await phone.wait(3000);
    while (chance() < 0.6) await troubles.stir(paths);
    await pick([endWalk, swapTask], chance)(round);
    while (chance() < 0.75) {
      await phone.wait(chance() ** 3 * 25_000);
      await pick(things, chance)();
    }
    if (handsOver && km === walks[0]) {
      // The first player's summary is not expected any more, whether it was shown or not.
      toTell.shift();
      await troubles.calm();
      await handOver(round);
      await page.evaluate(() => localStorage.removeItem('told'));
      await begin();
    } else await comeHome(round, String(km));
  }
  expect(await told(round), 'each walk has one summary').toEqual(toTell);

  await phone.press(page.getByRole('tab', { name: 'Map' }));
  const { walkTask } = await held<MeAnswer>(round, '/v1/me');
  const counter = `Walk task: ${walkTask?.progress} of ${walkTask?.target}. Open`;
  await phone.until(`the map shows "${counter}"`, () => button(page, counter).isVisible());

  await troubles.stir(['/v1/looks/wear']);
  await wearLook(round);
  await phone.wait(30_000);
  const { deviceLook } = await held<LooksAnswer>(round, '/v1/looks');
  const worn = page.locator('[aria-selected=true]', { hasText: deviceLook.body.name });
  await phone.until(`${deviceLook.body.name} is on`, () => worn.isVisible());
});
