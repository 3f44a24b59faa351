import { expect, test } from './game.ts';

test.describe('on a large window', () => {
  test.use({ viewport: { width: 1280, height: 860 } });

  test('a phone stands around the app, and the arrow keys walk', async ({ page, game }) => {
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
  });

  test('a second phone in the same browser is another player', async ({ page, game }) => {
    await page.goto(`${game.url}/profile`);
    const opened = page.context().waitForEvent('page');
    await page.getByRole('button', { name: 'Second phone' }).click();
    const second = await opened;
    await expect(second.frameLocator('iframe').getByRole('tab')).toHaveCount(3);
    expect(await game.players()).toHaveLength(2);
  });
});
