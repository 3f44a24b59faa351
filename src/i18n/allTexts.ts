import { languages } from '@/contract/languages';
import { i18n } from './i18n';
import * as sections from './sections';
import { textsIn } from './textsIn';

/** Adds the texts of the whole game. At the start, only those of the first screen are loaded. */
for (const lang of languages) {
  const texts = textsIn(lang, sections);
  // By default, i18next copies them all, which takes longer than everything else here.
  i18n.addResourceBundle(lang, 'translation', texts, false, false, { skipCopy: true });
}
