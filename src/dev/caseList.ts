import { chainScreens } from './cases/chainScreens';
import { DEV_CHARGE_CASES, isDevChargeSceneCase } from './cases/chargeCases';
import { DEV_DRUM_CASES } from './cases/drumCases';
import {
  DEV_FIRST_FINDER_MAP_CASES,
  DEV_FIRST_FINDER_PROFILE,
  DEV_FIRST_FINDER_SHEET_CASES,
} from './cases/firstFinderCases';
import { DEV_FRIENDS_CASES } from './cases/friendsCases';
import { DEV_GAME_NAME_CASES } from './cases/gameNameCases';
import { DEV_GIFT_CASES } from './cases/giftCases';
import { DEV_GIFT_CODE, DEV_GIFT_OPEN_CASES } from './cases/giftOpenCases';
import { DEV_GIFT_TOAST_CASES } from './cases/giftToastCases';
import { DEV_NEWBIE_CASES, DEV_NEWBIE_SCREEN_CASES } from './cases/newbieCases';
import { DEV_ONBOARDING_FIXTURES } from './cases/onboardingCases';
import { DEV_POOL_CASES } from './cases/poolCases';
import { DEV_POUCH_STUDY_CASES } from './cases/pouchCases';
import { allFindFixtures } from './cases/scanExtraFixtures';
import { DEV_SHARE_CASES } from './cases/shareCases';
import { DEV_SIGNAL_CASES } from './cases/signalCases';
import { DEV_STUDY_CASES } from './cases/studyCases';
import { DEV_TRADE_POUCH_CASES } from './cases/tradePouchCases';
import { DEV_TRADE_SCREEN_CASES } from './cases/tradeScreenCases';
import { pieces } from './pieces/pieces';

type Entry = { title: string; address: string };
export type CaseGroup = { title: string; entries: Entry[] };

const at = (address: string, names: readonly string[]): Entry[] =>
  names.map((name) => ({ title: name, address: `${address}${name}` }));

/** One signal of each kind. Their sheets say what the player can find. */
const signalsToRead = ['newCell', 'rarePart', 'realFind', 'longName', 'noEra', 'gift', 'giftNoEra'];

const closings = allFindFixtures
  .filter(({ result }) => result.album?.closedNow)
  .map(({ id }) => id);

/** All cases, each with its own URL. */
export const caseGroups: readonly CaseGroup[] = [
  {
    title: 'Introduction',
    entries: [
      ...at(
        '/dev-onboarding?step=',
        DEV_ONBOARDING_FIXTURES.map(({ id }) => id),
      ),
      ...at('/dev-onboarding?', ['giftCase=onboardGift', 'codes=open']),
      ...at('/dev-onboarding?step=', ['coach5', 'coach6', 'coach7', 'coach8', 'coach9']),
    ],
  },
  {
    title: 'Starter kit and sign-in',
    entries: [
      { title: 'Overview', address: '/dev-starter-kit' },
      ...at('/dev-starter-kit?newbieCase=', ['kitSheet1', 'kitSheetOff']),
      ...at('/starter-kit?newbieCase=', ['kitClosed', 'kitClosedOff']),
      ...chainScreens.map(([title, address]) => ({ title, address })),
    ],
  },
  { title: 'First week', entries: at('/newbie-week?newbieCase=', DEV_NEWBIE_SCREEN_CASES) },
  {
    title: 'Scan',
    entries: [
      ...at('/dev-drum?drumCase=', DEV_DRUM_CASES),
      ...at('/dev-drum?chargeCase=', DEV_CHARGE_CASES.filter(isDevChargeSceneCase)),
    ],
  },
  {
    title: 'Find',
    entries: allFindFixtures.map(({ id, title }) => ({
      title,
      address: `/dev-find?findCase=${id}`,
    })),
  },
  {
    title: 'Complete album',
    entries: at('/album-closed?findCase=', [...closings, 'albumClosed&offline=1']),
  },
  {
    title: 'Map',
    entries: [
      ...at('/map?signalCase=', [
        ...DEV_SIGNAL_CASES,
        ...['appear&step=1', 'done&step=1'],
        ...signalsToRead.map((name) => `${name}&sheet=open`),
      ]),
      ...at('/map?poolCase=', [...DEV_POOL_CASES, 'afterScan&step=1']),
      ...at('/map?finderCase=', [
        ...DEV_FIRST_FINDER_SHEET_CASES,
        ...DEV_FIRST_FINDER_MAP_CASES,
        'mapFlagAppear&step=1',
      ]),
      ...at(
        '/map?chargeCase=',
        DEV_CHARGE_CASES.filter((name) => name.startsWith('map')),
      ),
      ...at('/map?newbieCase=', [
        ...DEV_NEWBIE_CASES.filter((name) => !name.startsWith('kit')),
        ...['signalGift', 'signalGiftSheet', 'signalGiftNoEra'],
      ]),
    ],
  },
  {
    title: 'Pouch',
    entries: [
      ...at('/pouch?pouchCase=', DEV_POUCH_STUDY_CASES),
      ...at('/pouch?giftCase=', DEV_GIFT_CASES),
      ...at('/pouch?tradeCase=', DEV_TRADE_POUCH_CASES),
      ...at('/pouch?chargeCase=', ['pouchPending']),
    ],
  },
  {
    title: 'Gifts and friends',
    entries: [
      ...at(`/gift/${DEV_GIFT_CODE}?giftCase=`, DEV_GIFT_OPEN_CASES),
      ...at('/friends?giftCase=', DEV_FRIENDS_CASES),
      ...at('/gift-toast?toastCase=', DEV_GIFT_TOAST_CASES),
    ],
  },
  {
    title: 'Trades',
    entries: [
      ...at('/trades?tradeCase=', DEV_TRADE_SCREEN_CASES),
      { title: 'box', address: '/trade-box/dev-trade' },
    ],
  },
  {
    title: 'Profile',
    entries: [
      ...at('/profile?gameNameCase=', DEV_GAME_NAME_CASES),
      ...at('/profile?firstFinderCase=', Object.keys(DEV_FIRST_FINDER_PROFILE)),
      ...at('/profile?', ['player=guest', 'sheet=language', 'sheet=hour']),
    ],
  },
  { title: 'App update', entries: at('/app-update?phase=', ['downloading', 'verifying']) },
  {
    title: 'Study',
    entries: at('/dev-study?studyCase=', [...DEV_STUDY_CASES, 'long&studied=1', 'step3&studied=1']),
  },
  { title: 'Badges', entries: [{ title: 'Lens', address: '/dev-badges' }] },
  {
    title: 'Share image',
    entries: [
      ...at('/share-preview?shareCase=', DEV_SHARE_CASES),
      { title: 'long, png', address: '/share-preview?shareCase=long&png=1' },
    ],
  },
  ...Object.entries(pieces).map(([page, its]) => ({
    title: page,
    entries: at(`/${page}/`, Object.keys(its)),
  })),
];
