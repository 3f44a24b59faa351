import type { BrowserContext, Locator, Page } from '@playwright/test';

/** How far the app's clock advances between two checks. */
const tickMs = 500;
const lookMs = 20;
/** Longer than any timeout of the app. Whatever has not happened by then never will. */
const patienceMs = 5 * 60_000;

export type Phone = {
  page: Page;
  /** Starts or restarts the app. */
  open(path?: string): Promise<void>;
  /** Closes the app immediately, whatever it was doing. */
  close(): Promise<void>;
  /** Sends the app to the background, or back to the foreground. */
  away(isAway: boolean): Promise<void>;
  online(isOnline: boolean): Promise<void>;
  /** Makes the secure store, which holds the session, fail or work again. */
  shutStore(isShut: boolean): Promise<void>;
  /**
   * Presses an element if it is visible. It may have disappeared, so callers that need the press
   * must check its effect.
   */
  press(target: Locator): Promise<void>;
  /** Advances the app's clock. */
  wait(ms: number): Promise<void>;
  /** Advances the app's clock until `holds` returns true. `what` describes the condition. */
  until(what: string, holds: () => Promise<boolean>): Promise<void>;
  /** Reads an entry of the app's storage. */
  stored(area: 'secure' | 'file', name: string): Promise<string | null>;
  store(area: 'secure' | 'file', name: string, text: string): Promise<void>;
};

/**
 * A simulated phone on which minutes pass within a second, so that the app's timeouts take effect.
 */
export async function openPhone(
  context: BrowserContext,
  url: string,
  note: (what: string) => void,
): Promise<Phone> {
  await context.clock.install();
  // These tests do not look at animations.
  await context.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { reduceMotion: true } };
  });
  const page = await context.newPage();
  const keyOf = (area: string, name: string) => `yothkelva::${area}:dovazerav.${name}`;
  // A back navigation may still be pending, and cancels the new one. Then try once more.
  const goTo = async (path: string) => {
    const go = () => page.goto(url + path);
    await go().catch(go);
  };
  const tick = async () => {
    await page.clock.fastForward(tickMs);
    await page.waitForTimeout(lookMs);
  };

  return {
    page,
    open: async (path = '/') => {
      note(`open the app at ${path}`);
      await goTo(path);
    },
    close: async () => {
      note('close the app');
      // A page of the same origin keeps the phone's storage accessible.
      await goTo('/health');
    },
    away: async (isAway) => {
      note(isAway ? 'the app goes to the background' : 'the app returns to the foreground');
      await page.evaluate(
        (hidden) => window.phone?.activity(hidden ? 'background' : 'active'),
        isAway,
      );
    },
    online: async (online) => {
      note(online ? 'the network is back' : 'the network is lost');
      await context.setOffline(!online);
      await page.evaluate((isOnline) => window.phone?.settings({ online: isOnline }), online);
    },
    shutStore: async (isShut) => {
      note(isShut ? 'the secure store fails' : 'the secure store works again');
      const set = () =>
        page.evaluate(
          (state) => window.phone?.secureStore(state),
          isShut ? ('shut' as const) : ('works' as const),
        );
      // `window.phone` is missing until the app has started.
      while (!(await set())) await tick();
    },
    press: async (target) => {
      if (await target.isVisible()) await target.click({ timeout: 3000 }).catch(() => {});
    },
    wait: async (ms) => {
      for (let passed = 0; passed < ms; passed += tickMs) await tick();
    },
    until: async (what, holds) => {
      for (let passed = 0; !(await holds()); passed += tickMs) {
        if (passed > patienceMs) throw new Error(`Stuck while waiting for: ${what}`);
        await tick();
      }
      note(what);
    },
    stored: (area, name) => page.evaluate((item) => localStorage.getItem(item), keyOf(area, name)),
    store: (area, name, text) =>
      page.evaluate(
        ([item = '', value = '']) => localStorage.setItem(item, value),
        [keyOf(area, name), text],
      ),
  };
}
