import { languages } from '@/contract/languages';
import { i18n } from './i18n';
import * as sections from './sections';
import { textsIn } from './textsIn';

/** Adds the texts of the whole game. At the start, only those of the first screen are loaded. */
for (const lang of languages) {
  i18n.addResourceBundle(lang, 'translation', textsIn(lang, sections));
}
