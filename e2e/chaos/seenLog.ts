import type { Page } from '@playwright/test';

type Look = { at: string; hardly?: boolean };

/**
 * Runs in the page. Records each result of `seen`, and whether the page closed right after it
 * appeared.
 */
function note(seen: () => string): void {
  const hardlyMs = 500;
  // Real time: Playwright replaces the page's other clocks.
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

/**
 * `seen` runs in the page, so it cannot use variables from outside. It returns a name for what the
 * player sees, or an empty string.
 */
export const recordSeen = (page: Page, seen: () => string) =>
  page.addInitScript({ content: `(${note})(${seen})` });

/**
 * Everything that the player has seen, in order. If the app was closed right after something
 * appeared, it may be shown again, and counts once.
 */
export async function seenBy(page: Page): Promise<string[]> {
  const looks = await page.evaluate((): Look[] =>
    JSON.parse(localStorage.getItem('looks') ?? '[]'),
  );
  return looks.flatMap(({ at, hardly }, index) =>
    hardly && looks.slice(index + 1).some((later) => later.at === at) ? [] : [at],
  );
}
