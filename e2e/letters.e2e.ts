import { expect, test } from './game.ts';

test.use({ locale: 'ru-RU', viewport: { width: 360, height: 640 } });

test('on a slow phone too, no letters are seen before they fit', async ({ page, game }) => {
  await page.addInitScript(() => {
    const shrunk: string[] = [];
    let before = new Map<Element, string>();
    const look = () => {
      const texts = [...document.querySelectorAll<HTMLElement>('[dir=auto]')].map(
        (text) => [text, `${text.textContent} ${text.style.fontSize}`] as const,
      );
      for (const [text, now] of texts) {
        const last = before.get(text) ?? now;
        if (last !== now && last.startsWith(`${text.textContent} `)) shrunk.push(`${last} ${now}`);
      }
      before = new Map(texts);
      requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
    Object.assign(window, { shrunk });
  });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  await page.goto(`${game.url}/sign-in-offer`);
  const perk = page.getByText('Новые точки и камни');
  await expect(perk.first()).toBeVisible();
  await page.waitForTimeout(1000);
  expect(await perk.first().evaluate((text) => text.style.fontSize)).not.toBe('17px');
  const seenToShrink = () => page.evaluate(() => (window as never as { shrunk: string[] }).shrunk);
  expect(await seenToShrink()).toEqual([]);

  // There one text has to shrink, and its neighbours follow.
  await page.goto(game.url);
  await expect(page.getByRole('button', { name: 'СКАН' })).toBeVisible();
  await page.getByRole('tab', { name: 'Профиль' }).click();
  const look = page.getByText('Полевой корпус');
  await expect(look.first()).toBeVisible();
  await page.waitForTimeout(1000);
  const size = await look.first().evaluate((text) => text.style.fontSize);
  expect(size).not.toBe('13px');
  expect(await seenToShrink()).toEqual([]);
});
