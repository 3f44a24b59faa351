import type { Page } from '@playwright/test';

export type Pointer = {
  down: (x: number, y: number) => Promise<unknown>;
  move: (x: number, y: number) => Promise<unknown>;
  up: () => Promise<unknown>;
};

/** Input devices that a test moves one step at a time. */
export const pointers = {
  finger: async (page) => {
    const browser = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: number[]) => {
      const [x, y] = at;
      const touchPoints = x === undefined || y === undefined ? [] : [{ x, y }];
      return browser.send('Input.dispatchTouchEvent', { type, touchPoints });
    };
    return {
      down: (x, y) => touch('touchStart', x, y),
      move: (x, y) => touch('touchMove', x, y),
      up: () => touch('touchEnd'),
    };
  },
  mouse: async ({ mouse }) => ({
    down: async (x, y) => {
      await mouse.move(x, y);
      await mouse.down();
    },
    move: (x, y) => mouse.move(x, y),
    up: () => mouse.up(),
  }),
} satisfies Record<string, (page: Page) => Promise<Pointer>>;
