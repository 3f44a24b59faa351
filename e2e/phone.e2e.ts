import { expect, test } from './game.ts';
import { button, scan, switchToRussian } from './steps.ts';

test('without WebGL, the map tab shows an explanation, and the player can still scan', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(page.getByText('The map needs WebGL')).toBeVisible();
  await scan(page);
  await expect(button(page, 'Show a friend')).toBeVisible();
});

test('the simulated phone also starts if the player has chosen a language', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await switchToRussian(page);
  await page.reload();
  await expect(button(page, /^Язык игры/)).toBeVisible();
  expect(await page.evaluate(() => window.phone?.settings().online)).toBe(true);
});

test('offline, the simulated phone loads data URLs but nothing else', async ({ page, game }) => {
  await page.goto(game.url);
  await expect(page.getByRole('tab')).toHaveCount(3);
  await page.evaluate(() => window.phone?.settings({ online: false }));
  const load = (url: string) => page.evaluate((from) => fetch(from).then(({ ok }) => ok), url);
  expect(await load('data:,icon')).toBe(true);
  await expect(load('/health')).rejects.toThrow('Network request failed');
});

test.describe('in a large window', () => {
  test.use({ viewport: { width: 1280, height: 860 } });

  test('the page shows a simulated phone, and the arrow keys walk', async ({ page, game }) => {
    await page.goto(`${game.url}/profile`);
    const app = page.frameLocator('iframe');
    await expect(app.getByRole('tab')).toHaveCount(3);
    const album = app.getByRole('tab', { name: 'Album' });
    const latitude = () => page.evaluate(() => window.phone?.location.current()?.lat ?? 0);

    await album.click();
    const before = await latitude();
    await page.keyboard.press('ArrowUp');
    await expect.poll(latitude).toBeGreaterThan(before);

    await page.reload();
    await expect(album).toHaveAttribute('aria-selected', 'true');
    expect(await latitude()).toBeGreaterThan(before);

    // In a low window, the whole phone is scaled down instead of shortened.
    await page.setViewportSize({ width: 1280, height: 500 });
    await page.reload();
    await expect(album).toBeInViewport({ ratio: 0.99 });
    expect(await app.locator('html').evaluate(() => innerHeight)).toBe(640);
  });

  test('a second simulated phone in the same browser is another player', async ({ page, game }) => {
    await page.goto(`${game.url}/profile`);
    const opened = page.context().waitForEvent('page');
    await page.getByRole('button', { name: 'Second phone' }).click();
    const second = await opened;
    await expect(second.frameLocator('iframe').getByRole('tab')).toHaveCount(3);
    expect(await game.players()).toHaveLength(2);
  });
});
