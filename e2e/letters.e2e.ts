import { expect, test } from './game.ts';
import { button, reopenAfter } from './steps.ts';

test.use({ locale: 'ru-RU', viewport: { width: 360, height: 640 } });

test('no text is visible before its font size fits, even on a slow phone', async ({
  page,
  game,
}) => {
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
  await page.goto(game.url);
  await expect(button(page, 'СКАНИРОВАТЬ')).toBeVisible();
  await game.control('/dev/player', { everyCreature: true });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  await page.getByRole('tab', { name: 'Альбом' }).click();
  await expect(page.getByText('Эласмотерий').first()).not.toHaveCSS('font-size', '13px');
  await page.waitForTimeout(1000);
  const seenToShrink = () => page.evaluate(() => (window as never as { shrunk: string[] }).shrunk);
  expect(await seenToShrink()).toEqual([]);

  // Here one text has to shrink, and its neighbours get the same font size.
  await page.getByRole('tab', { name: 'Профиль' }).click();
  await expect(page.getByText('Полевой корпус').first()).not.toHaveCSS('font-size', '13px');
  await page.waitForTimeout(1000);
  expect(await seenToShrink()).toEqual([]);
});

test('a text that had to shrink keeps its font size while another screen covers it', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'СКАНИРОВАТЬ')).toBeVisible();
  await reopenAfter(page, () => game.control('/dev/player', { study: 'second', stones: ['home'] }));
  await page.evaluate(() => window.phone?.settings({ fontScale: 1.3 }));
  await button(page, /^Мешочек/).click();
  const give = button(page, /^Подарить, /).first();
  const sizeOf = () =>
    give
      .locator('[dir=auto]')
      .first()
      .evaluate((text) => text.style.fontSize);
  await expect(give).toBeVisible();
  const size = await sizeOf();
  await button(page, 'Очистить').click();
  await button(page, 'В мешочек').click();
  await expect(give).toBeVisible();
  await expect.poll(sizeOf).toBe(size);
});
