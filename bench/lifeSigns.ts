import type { CDPSession, Page } from '@playwright/test';

/**
 * What a page still holds after a garbage collection, and the number of entries in the phone's
 * storage.
 */
export type LifeSigns = Record<
  'MB of memory' | 'objects' | 'functions' | 'listeners' | 'elements' | 'stored entries',
  number
>;

/** Number of objects of a type that are still reachable. */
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
    'stored entries': await page.evaluate(() => localStorage.length),
  };
}
