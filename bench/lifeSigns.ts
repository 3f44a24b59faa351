import type { CDPSession, Page } from '@playwright/test';

/** What is left of a page once all rubbish is gone, and what its phone keeps. */
export type LifeSigns = Record<
  'MB of memory' | 'objects' | 'functions' | 'listeners' | 'elements' | 'entries in the phone',
  number
>;

/** All objects of a kind that something still holds. */
async function countAlive(browser: CDPSession, kind: 'Object' | 'Function'): Promise<number> {
  const { result } = await browser.send('Runtime.evaluate', { expression: `${kind}.prototype` });
  const { objects } = await browser.send('Runtime.queryObjects', {
    prototypeObjectId: result.objectId ?? '',
    objectGroup: 'alive',
  });
  const { result: count } = await browser.send('Runtime.callFunctionOn', {
    objectId: objects.objectId ?? '',
    functionDeclaration: 'function () { return this.length; }',
    returnByValue: true,
  });
  await browser.send('Runtime.releaseObjectGroup', { objectGroup: 'alive' });
  return count.value;
}

export async function readLifeSigns(page: Page, browser: CDPSession): Promise<LifeSigns> {
  const objects = await countAlive(browser, 'Object');
  const functions = await countAlive(browser, 'Function');
  await browser.send('HeapProfiler.collectGarbage');
  const { metrics } = await browser.send('Performance.getMetrics');
  const metric = (name: string) => metrics.find((each) => each.name === name)?.value ?? Number.NaN;
  return {
    'MB of memory': Math.round(metric('JSHeapUsedSize') / 1e5) / 10,
    objects,
    functions,
    listeners: metric('JSEventListeners'),
    elements: metric('Nodes'),
    'entries in the phone': await page.evaluate(() => localStorage.length),
  };
}
