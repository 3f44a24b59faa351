import { logWalk } from '@/foundation/walkLog';
import { monotonicNow } from '@/platform/clock/clock';
import { links } from '@/platform/links/links';
import { toastActivity } from './activityLogActions';

const noticeEveryMs = 10_000;
const loggedLetters = 40;

let lastNoticeAt = Number.NEGATIVE_INFINITY;

/** Opens a web page from an external source. Returns false and shows a toast if nothing opened. */
export async function openExternalUrl(url: unknown): Promise<boolean> {
  if (typeof url !== 'string') return false;
  const address = url.trim();
  if (!/^https?:\/\//i.test(address)) return refuse('отклонён адрес не по http(s):', address);
  try {
    await links.openInApp(address);
    return true;
  } catch {
    // The phone may have no browser that can open a page inside the app.
  }
  try {
    await links.openOutside(address);
    return true;
  } catch {
    return refuse('не удалось открыть', address);
  }
}

function refuse(reason: string, address: string): false {
  logWalk('link', `${reason} ${address.slice(0, loggedLetters)}`);
  const now = monotonicNow();
  if (now - lastNoticeAt >= noticeEveryMs) {
    lastNoticeAt = now;
    toastActivity('dataSources.licenseTextUnavailable', undefined, 'fault');
  }
  return false;
}
