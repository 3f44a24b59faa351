import { expect, test } from './game.ts';

test.use({ build: 'showcase', viewport: { width: 360, height: 640 } });

for (const { locale, help } of [
  { locale: 'en-GB', help: /^Help: (.+)/ },
  { locale: 'ru-RU', help: /^Справка: (.+)/ },
]) {
  test.describe(locale, () => {
    test.use({ locale });
    test('every term of a card has an explanation, also with a large font size', async ({
      page,
      game,
    }) => {
      await page.goto(`${game.url}/terms/all`);
      const terms = page.getByRole('button', { name: help });
      await expect(terms).toHaveCount(10);
      await page.evaluate(() => window.phone?.settings({ fontScale: 1.3 }));
      const sheet = page.getByRole('heading');
      for (const term of await terms.all()) {
        await term.click();
        await expect(sheet).toBeInViewport({ ratio: 1 });
        const explained = await sheet.locator('xpath=..').innerText();
        expect(explained.length).toBeGreaterThan(60);
        expect(explained).not.toMatch(/[a-z]\.[a-z]/i);
        await page.keyboard.press('Escape');
        await expect(sheet).toHaveCount(0);
      }
    });
  });
}
