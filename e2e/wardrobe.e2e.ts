import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { button, closeScanReport, holdRequests, scan } from './steps.ts';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const newTags = (page: Page) => page.getByText('new', { exact: true });

test('the plate of a new grade opens the badges, where the new one is marked for one visit', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await scan(page);
  await closeScanReport(page);
  const reported = page.waitForResponse(/\/badges\/seen$/);
  await page.getByRole('button', { name: /^New grade: / }).click();
  await expect(tab(page, 'Badges')).toHaveAttribute('aria-selected', 'true');
  await expect(newTags(page).first()).toBeVisible();
  // The badges stay new until the server has confirmed the visit, and in responses from before that.
  await reported;
  for (const request of await page.requests()) {
    if (request.url().includes('/v1/badges')) await (await request.response())?.finished();
  }
  await tab(page, 'Creatures').click();
  await tab(page, 'Badges').click();
  await expect(page.getByRole('button', { name: /^First Scan/ })).toBeVisible();
  await expect(newTags(page)).toHaveCount(0);
  expect(await game.calls('/v1/badges/seen')).toHaveLength(1);
});

test('a link to a badge far down in the list scrolls to it', async ({ page, game }) => {
  await page.goto(`${game.url}/badges?badge=foundGoal`);
  await expect(page.getByRole('button', { name: /^Spot On/ })).toBeInViewport();
});

test('a look changes immediately, and changes back only if the server rejects it', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { everyLook: true });
  await page.goto(`${game.url}/looks`);
  const look = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
  const worn = (name: string) => expect(look(name)).toHaveAttribute('aria-selected', 'true');
  const hero = (name: string) =>
    expect(page.getByText(name, { exact: true }).first()).toBeVisible();
  await worn('Field case');

  await game.control('/dev/faults', { path: '/v1/looks/wear', status: 500, times: 9 });
  const sendRequests = await holdRequests(page, /\/looks\/wear$/);
  await look('Red desert').click();
  await worn('Red desert');
  await look('Deep sea').click();
  await worn('Deep sea');
  sendRequests();
  await expect(page.getByText("Couldn't put it on. Try again.").first()).toBeVisible();
  await worn('Field case');
  await hero('Field case');

  await game.control('/dev/faults', undefined, 'DELETE');
  await look('Deep sea').click();
  await worn('Deep sea');
  await expect.poll(async () => (await game.calls('/v1/looks/wear')).at(-1)?.status).toBe(200);
  await page.reload();
  await worn('Deep sea');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect.poll(async () => (await game.calls('/v1/looks/seen')).length).toBeGreaterThan(0);
});
