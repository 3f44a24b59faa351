import type { BrowserContext, Locator, Page } from '@playwright/test';

/** How far the app's clock goes between two looks at it. */
const tickMs = 500;
const lookMs = 20;
/** Longer than any of the app's own waits. What has not come by then will not come. */
const patienceMs = 5 * 60_000;

export type Phone = {
  page: Page;
  /** Starts the app, or starts it anew. */
  open(path?: string): Promise<void>;
  /** Ends it at once, whatever it was doing. */
  close(): Promise<void>;
  /** Sends the app to the background, or brings it back. */
  away(isAway: boolean): Promise<void>;
  online(isOnline: boolean): Promise<void>;
  /** Shuts the secure store, where the app keeps who plays, or opens it again. */
  shutStore(isShut: boolean): Promise<void>;
  /** Presses something, if it is there. The moment may have passed: whoever needs it looks again. */
  press(target: Locator): Promise<void>;
  /** Lets time pass in the app. */
  wait(ms: number): Promise<void>;
  /** Lets time pass in the app until something holds; `what` names it. */
  until(what: string, holds: () => Promise<boolean>): Promise<void>;
  /** What the app keeps under a name of its storage. */
  stored(area: 'secure' | 'file', name: string): Promise<string | null>;
  store(area: 'secure' | 'file', name: string, text: string): Promise<void>;
};

/** A phone on which minutes pass within a second, so that every time limit of the app takes part. */
export async function openPhone(
  context: BrowserContext,
  url: string,
  note: (what: string) => void,
): Promise<Phone> {
  await context.clock.install();
  // Nobody looks at what moves.
  await context.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { reduceMotion: true } };
  });
  const page = await context.newPage();
  const keyOf = (area: string, name: string) => `yothkelva::${area}:dovazerav.${name}`;
  // The browser may still be on the way back that was pressed last, and then gives up what begins meanwhile.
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
      note(`the app is opened at ${path}`);
      await goTo(path);
    },
    close: async () => {
      note('the app is closed');
      // Of the same origin, so that the phone's storage is still at hand.
      await goTo('/health');
    },
    away: async (isAway) => {
      note(isAway ? 'the app goes to the background' : 'the app comes back');
      await page.evaluate(
        (hidden) => window.phone?.activity(hidden ? 'background' : 'active'),
        isAway,
      );
    },
    online: async (online) => {
      note(online ? 'the network is back' : 'the network is gone');
      await context.setOffline(!online);
      await page.evaluate((isOnline) => window.phone?.settings({ online: isOnline }), online);
    },
    shutStore: async (isShut) => {
      note(isShut ? 'the secure store does not open' : 'the secure store opens again');
      await page.evaluate(
        (state) => window.phone?.secureStore(state),
        isShut ? ('shut' as const) : ('works' as const),
      );
    },
    press: async (target) => {
      if (await target.isVisible()) await target.click({ timeout: 3000 }).catch(() => {});
    },
    wait: async (ms) => {
      for (let passed = 0; passed < ms; passed += tickMs) await tick();
    },
    until: async (what, holds) => {
      for (let passed = 0; !(await holds()); passed += tickMs) {
        if (passed > patienceMs) throw new Error(`Stuck: ${what} never came.`);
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
