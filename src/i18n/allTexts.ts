import { languages } from '@/contract/languages';
import { i18n } from './i18n';
import * as sections from './sections';
import { textsIn } from './textsIn';

/** Gives the translations every text of the game; at the start they hold those of the first screen. */
for (const lang of languages) {
  i18n.addResourceBundle(lang, 'translation', textsIn(lang, sections));
}
