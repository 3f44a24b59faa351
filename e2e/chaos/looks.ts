import type { Page } from '@playwright/test';

type Look = { at: string; hardly?: boolean };

/** Runs in the page, where it writes down whatever `seen` finds, and whether the page went right then. */
function note(seen: () => string): void {
  const hardlyMs = 500;
  // Real time, whatever the app's clock says.
  const now = () => new Event('now').timeStamp;
  const noted = (): Look[] => JSON.parse(localStorage.getItem('looks') ?? '[]');
  const write = (looks: Look[]) => localStorage.setItem('looks', JSON.stringify(looks));
  let [open, since] = ['', 0];
  new MutationObserver(() => {
    const at = seen();
    if (at === open) return;
    [open, since] = [at, now()];
    if (at) write([...noted(), { at }]);
  }).observe(document, { childList: true, subtree: true, attributeFilter: ['aria-label'] });
  addEventListener('pagehide', () => {
    if (open && now() - since < hardlyMs) write(noted().with(-1, { at: open, hardly: true }));
  });
}

/** `seen` runs in the page, by itself: it names what the player has come to see, or nothing. */
export const noteLooks = (page: Page, seen: () => string) =>
  page.addInitScript({ content: `(${note})(${seen})` });

/**
 * What the player has seen, in order. What had hardly come into view when the app was closed is rightly
 * shown again, and counts once.
 */
export async function looksOf(page: Page): Promise<string[]> {
  const looks = await page.evaluate((): Look[] =>
    JSON.parse(localStorage.getItem('looks') ?? '[]'),
  );
  return looks.flatMap(({ at, hardly }, index) =>
    hardly && looks.slice(index + 1).some((later) => later.at === at) ? [] : [at],
  );
}
