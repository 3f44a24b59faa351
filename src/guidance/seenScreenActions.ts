import { isApiStatus, PlayerChangedError } from '@/api/apiErrors';
import { markNewbieScreenSeen } from '@/api/stores/newbieWeekStore';
import { markStarterKitScreenShown } from '@/api/stores/starterKitStore';
import { walksApi } from '@/api/walksApi';
import { offerSoftAsk, softAskTicket } from '@/asks/softAskStore';
import { logWalk } from '@/foundation/walkLog';
import { onPlayerChange } from '@/session/sessionStore';
import { type OnceScreen, setUntold, useUnsyncedScreens } from './unsyncedScreensStore';

const screens = {
  kit: {
    tag: 'kit',
    line: 'screen-seen',
    report: walksApi.markStarterKitScreenSeen,
    mark: markStarterKitScreenShown,
  },
  week: {
    tag: 'newbie',
    line: 'week-seen',
    report: walksApi.markNewbieWeekSeen,
    mark: markNewbieScreenSeen,
  },
};

/** Screens with a pending request. */
const onTheWay = new Set<OnceScreen>();
onPlayerChange(() => onTheWay.clear());

/**
 * Reports to the server that the player has seen a celebration. The response may contain a question
 * to the player.
 */
async function markSeenOnServer(screen: OnceScreen): Promise<void> {
  if (onTheWay.has(screen)) return;
  onTheWay.add(screen);
  const { tag, line, report, mark } = screens[screen];
  mark();
  setUntold(screen, true);
  const ticket = softAskTicket();
  try {
    const { ask } = await report();
    setUntold(screen, false);
    offerSoftAsk(ask, ticket);
  } catch (error) {
    // `onTheWay` now holds the next player's requests.
    if (error instanceof PlayerChangedError) return;
    // An older server does not have this endpoint, so do not retry.
    if (isApiStatus(error, 404)) setUntold(screen, false);
    logWalk(tag, `${line} failed ${String(error).slice(0, 80)}`);
  }
  onTheWay.delete(screen);
}

export const markKitScreenSeenOnServer = () => markSeenOnServer('kit');
export const markWeekScreenSeenOnServer = () => markSeenOnServer('week');

/** Repeats failed reports, so that the player does not see a celebration twice. */
export function retellSeenScreens(): void {
  for (const screen of useUnsyncedScreens.getState().screens) void markSeenOnServer(screen);
}
