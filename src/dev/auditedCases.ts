import { DEV_GIFT_CODE } from './cases/giftOpenCases';
import { DEV_ONBOARDING_FIXTURES } from './cases/onboardingCases';
import { pieces } from './pieces/pieces';

/** Two cases whose animation never ends, and one without any focusable element. */
const unaudited = ['/stones/openedStone', '/sweep/endless', '/sweep/loading'];

const chosen: Record<string, readonly string[]> = {
  '/dev-onboarding?step=': [
    ...DEV_ONBOARDING_FIXTURES.map(({ id }) => id),
    ...['coach5', 'coach6', 'coach7', 'coach8', 'coach9'],
  ],
  '/dev-onboarding?': ['giftCase=onboardGift', 'codes=open'],
  '/dev-starter-kit?newbieCase=': ['kitSheet1'],
  '/starter-kit?newbieCase=': ['kitClosed'],
  '/newbie-week?newbieCase=': ['weekFull', 'weekNoKm'],
  '/sign-in-offer?dev=': ['nocounts'],
  '/signed-in?dev=': ['mergedScan'],
  '/walk-summary?dev=': ['full', 'short', 'task'],
  '/dev-find?findCase=': [
    ...['firstInferred', 'newConfirmed', 'newInferred5', 'assembled', 'partPlan', 'studyAdded'],
    ...['studyTaken', 'studyFull', 'siteRead', 'emptyNearest', 'levelUp', 'rockCard'],
    ...['albumClosed', 'findFifthGiven', 'find5Look', 'findFirst'],
  ],
  '/album-closed?findCase=': [
    ...['albumClosed', 'albumClosed&offline=1', 'albumClosedNextAlbumLong'],
    'albumClosedOtherLayer',
  ],
  '/pouch?pouchCase=': ['both', 'empty'],
  '/pouch?giftCase=': [
    ...['shelfBoth', 'sheetMany', 'sheetDots', 'sheetLimit5', 'sheetError', 'pendingMixed'],
  ],
  '/pouch?tradeCase=': ['sheetForTrade', 'shelfMixed', 'shelfEmpty', 'pouchIntro'],
  [`/gift/${DEV_GIFT_CODE}?giftCase=`]: [
    ...['openBox', 'openNewCell', 'openGold', 'openSample', 'openBrighter', 'openTomorrow'],
    ...['openOwn', 'openOwnOpened', 'openTaken', 'openOffline', 'openLong'],
  ],
  '/friends?giftCase=': [
    ...['friendsList', 'friendsEmpty', 'friendsError', 'friendSheet', 'friendSheetReply'],
  ],
  '/trades?tradeCase=': [
    ...['screenMore', 'screenLong', 'screenWaiting', 'screenLimit', 'screenEarly', 'screenGuest'],
    ...['tradeMany', 'tradeFromShelf', 'tradeLong'],
  ],
  '/trade-box/': ['dev-trade'],
  '/profile?gameNameCase=': ['long', 'sheetLong'],
  '/profile?': ['player=guest', 'sheet=language', 'sheet=hour'],
  '/dev-study?studyCase=': ['long', 'long&studied=1', 'step3&studied=1'],
  '/': ['', 'dev-badges'],
};

/**
 * The cases that `e2e/everybody.e2e.ts` checks on a small phone, with large fonts and by keyboard:
 * everything in `pieces`, and one case for each layout in `pages`.
 */
export const auditedCases: readonly string[] = [
  ...Object.entries(chosen).flatMap(([page, names]) => names.map((name) => page + name)),
  ...Object.entries(pieces).flatMap(([page, its]) =>
    Object.keys(its).map((name) => `/${page}/${name}`),
  ),
].filter((address) => !unaudited.includes(address));
