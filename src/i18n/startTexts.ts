import { auth as englishAuth } from './en/auth';
import { common as englishCommon } from './en/common';
import { tabs as englishTabs } from './en/tabs';
import { auth as russianAuth } from './ru/auth';
import { common as russianCommon } from './ru/common';
import { tabs as russianTabs } from './ru/tabs';

/** The words of the first screen. All others come in with `allTexts`, together with the game itself. */
export const startTexts = {
  en: { auth: englishAuth, common: englishCommon, tabs: englishTabs },
  ru: { auth: russianAuth, common: russianCommon, tabs: russianTabs },
};
