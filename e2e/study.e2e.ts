import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import { pointers } from './pointer.ts';
import { button, closeScanReport, reopenAfter, scan } from './steps.ts';

test.use({ viewport: { width: 360, height: 640 } });

/** Opens the map with a changed player. */
async function playWith(page: Page, game: Game, state: object) {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await reopenAfter(page, () => game.control('/dev/player', state));
}

/** Opens the first study with the large button of the pouch. */
async function studyFirst(page: Page) {
  await button(page, /^Pouch: 0 stones, 3 ready/).click();
  await button(page, /^Study: /)
    .last()
    .click();
  await expect(button(page, 'Study')).toBeVisible();
}

test('a finger cleans a creature and continues with the next one, and the new fact is on its card', async ({
  page,
  game,
}) => {
  await playWith(page, game, { study: 'third', stones: [] });
  await studyFirst(page);

  // The pouch below the study has images too, so take the last one.
  const creature = page.locator('[role=img][aria-label]').last();
  const box = (await creature.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const finger = await pointers.finger(page);
  const at = (x: number, y: number) => [box.x + x * box.width, box.y + y * box.height] as const;
  await finger.down(...at(0.1, 0.5));
  for (const y of [0.5, 0.75, 0.95, 0.25, 0.05]) {
    for (const x of [0.05, 0.35, 0.65, 0.95]) await finger.move(...at(x, y));
  }
  await finger.up();
  await expect(page.getByRole('heading', { name: 'Fully studied!' })).toBeVisible();

  await button(page, 'Study another').click();
  await expect(button(page, 'Study')).toBeVisible();
  await button(page, 'Study').click();
  const source = ', from the Paleobiology Database';
  await expect(button(page, 'To the card')).toBeVisible();
  await expect(page.getByText(source.slice(2)).last()).toBeVisible();
  const told = await page.locator('body').innerText();
  await button(page, 'To the card').click();
  await expect(page.getByRole('heading', { name: 'What we know' })).toBeVisible();
  const facts = page.getByLabel(new RegExp(`${source}$`));
  await expect(facts).toHaveCount(2);
  const fact = await facts.last().getAttribute('aria-label');
  expect(told).toContain(fact?.replace(source, ''));
});

test('a study whose response was lost is shown after a restart, and rewarded once', async ({
  page,
  game,
}) => {
  await playWith(page, game, { study: 'second', stones: [], totalXp: 0 });
  await studyFirst(page);
  const path = '/v1/me/pouch/samples/*';
  await game.control('/dev/faults', { path, times: 99, drop: 'after' });
  await button(page, 'Study').click();
  await expect(page.getByText('Your samples are safe').first()).toBeVisible();

  await reopenAfter(page, () => game.control('/dev/faults', undefined, 'DELETE'));
  await button(page, 'Study').click();
  await expect(page.getByRole('heading', { name: 'New star!' })).toBeVisible();
  await expect(page.getByLabel('+40 XP')).toBeVisible();
  expect((await game.players()).at(-1)?.totalXp).toBe(40);
  await page.reload();
  await expect(page).not.toHaveURL(/study/);
});

test('the map opens an unfinished creature, whose screen shows where to find its parts', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/next-find', { taxonId: 'velociraptor' });
  const { site } = await scan(page);
  await closeScanReport(page);
  await button(page, /^Fragments: 1, 10 m/).click();
  await button(page, /^Assembling, 1\/4 Fragments, .*Show on map/).click();
  await expect(page).toHaveURL(new RegExp(`camLat=${site.lat}`));
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
});

test('a creature that was completed overnight is shown once', async ({ page, game }) => {
  await playWith(page, game, { completedWhileAway: true });
  await expect(page.getByRole('heading', { name: /completed 1 creature$/ })).toBeFocused();
  // The phone is offline when the player sees it.
  await button(page, 'Open').click();
  await expect(page.getByText('Pikaia').first()).toBeVisible();
  const path = '/v1/me/auto-assembled/seen';
  await game.control('/dev/faults', { path, times: 2, status: 500 });
  await button(page, 'Next').click();
  await expect(button(page, 'SCAN')).toBeVisible();

  const told = page.waitForResponse((answer) => answer.url().endsWith(path) && answer.ok());
  await reopenAfter(page, () => game.control('/dev/faults', undefined, 'DELETE'));
  await told;
  await expect(button(page, 'SCAN')).toBeVisible();
  await expect(page.getByText('While you were away')).toHaveCount(0);
});
