import { pick, shuffled } from '../../server/world/chance.ts';
import type { PouchStack } from '../../src/contract/pouch.ts';
import { expect, test } from '../game.ts';
import { button } from '../steps.ts';
import { commonFaults, playRounds, type Round } from './rounds.ts';
import { recordSeen, seenBy } from './seenLog.ts';

// These tests do not need the map. The list of points is faster.
test.use({ build: 'plain' });

const studyPath = '/v1/me/pouch/samples/*';
const paths = [studyPath, studyPath, studyPath, '/v1/me/pouch', '/v1/*'];
const starXp = 40;

/** Runs in the page. Returns the creature that shows its new star. */
function newStar(): string {
  const titles = [...document.querySelectorAll('[role="heading"]')];
  const isNew = titles.some((title) => title.ariaLabel === 'New star!');
  return isNew ? (document.querySelector('[role="img"]')?.ariaLabel ?? '') : '';
}

/** Samples that are ready to study, as the app last received them. */
async function readyStacks({ phone, game }: Round): Promise<PouchStack[]> {
  await phone.open();
  await phone.until('a player is signed in', async () => (await game.players()).length > 0);
  await game.control('/dev/player', { study: 'second', totalXp: 0 });
  const read = phone.page.waitForResponse((answer) => answer.url().endsWith('/v1/me/pouch'));
  await phone.open('/study/none');
  return (await (await read).json()).samples;
}

playRounds('studying', 3, async (round) => {
  const { chance, phone, game, troubles, note } = round;
  const { page } = phone;
  await recordSeen(page, newStar);
  const stacks = shuffled(await readyStacks(round), chance);
  const seen = () => seenBy(page);
  const study = async () => {
    await phone.press(button(page, 'Study'));
    await phone.press(button(page, 'Try again'));
  };

  const things: (() => Promise<unknown>)[] = [
    study,
    study,
    () => phone.open(`/study/${pick(stacks, chance).cardId}`),
    () => phone.press(button(page, 'Study another')),
    ...commonFaults(round, study),
  ];
  for (const { cardId, name } of stacks) {
    note(`study ${name}`);
    while (chance() < 0.6) await troubles.stir(paths);
    await phone.open(`/study/${cardId}`);
    await phone.wait(2000);
    await study();
    while (chance() < 0.7) {
      await phone.wait(chance() ** 3 * 25_000);
      await pick(things, chance)();
    }
  }

  await troubles.calm();
  for (const { cardId, name } of stacks) {
    if ((await seen()).includes(name)) continue;
    await phone.open(`/study/${cardId}`);
    await phone.until(`${name} has its star`, async () => {
      await study();
      return (await seen()).includes(name);
    });
  }
  const names = stacks.map(({ name }) => name);
  expect((await seen()).sort(), 'each new star is seen once').toEqual(names.sort());
  const [player] = await game.players();
  expect(player?.totalXp, 'each study is rewarded once').toBe(stacks.length * starXp);
});
