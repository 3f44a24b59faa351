import { chainScreens } from './cases/chainScreens';
import { DEV_CHARGE_CASES, isDevChargeSceneCase } from './cases/chargeCases';
import { DEV_DRUM_CASES } from './cases/drumCases';
import { DEV_NEWBIE_SCREEN_CASES } from './cases/newbieCases';
import { DEV_ONBOARDING_FIXTURES } from './cases/onboardingCases';
import { allFindFixtures } from './cases/scanExtraFixtures';
import { DEV_SHARE_CASES } from './cases/shareCases';
import { DEV_STUDY_CASES } from './cases/studyCases';

type Entry = { title: string; address: string };
export type CaseGroup = { title: string; entries: Entry[] };

const at = (address: string, names: readonly string[]): Entry[] =>
  names.map((name) => ({ title: name, address: `${address}${name}` }));

const tips = [5, 6, 7, 8, 9].map((step) => `coach${step}`);
const introduction = DEV_ONBOARDING_FIXTURES.map(({ id }) => id);

/** Every state of the game that developers can open, each by an address of its own. */
export const caseGroups: readonly CaseGroup[] = [
  {
    title: 'Введение',
    entries: [
      ...at('/dev-onboarding?step=', introduction),
      { title: 'onboardGift', address: '/dev-onboarding?giftCase=onboardGift' },
      ...at('/dev-onboarding?step=', tips),
    ],
  },
  {
    title: 'Набор новичка и вход',
    entries: [
      { title: 'Витрина', address: '/dev-starter-kit' },
      ...at('/dev-starter-kit?newbieCase=', ['kitSheet1', 'kitSheetOff']),
      ...chainScreens.map(([title, address]) => ({ title, address })),
    ],
  },
  { title: 'Неделя новичка', entries: at('/newbie-week?newbieCase=', DEV_NEWBIE_SCREEN_CASES) },
  {
    title: 'Скан',
    entries: [
      ...at('/dev-drum?drumCase=', DEV_DRUM_CASES),
      ...at('/dev-drum?chargeCase=', DEV_CHARGE_CASES.filter(isDevChargeSceneCase)),
    ],
  },
  {
    title: 'Находка',
    entries: allFindFixtures.map(({ id, title }) => ({
      title,
      address: `/dev-find?findCase=${id}`,
    })),
  },
  { title: 'Изучение', entries: at('/dev-study?studyCase=', DEV_STUDY_CASES) },
  { title: 'Значки', entries: [{ title: 'Линза', address: '/dev-badges' }] },
  {
    title: 'Картинка для друга',
    entries: [
      ...at('/share-preview?shareCase=', DEV_SHARE_CASES),
      { title: 'long, png', address: '/share-preview?shareCase=long&png=1' },
    ],
  },
];
