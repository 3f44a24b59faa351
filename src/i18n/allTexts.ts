import { en } from './en';
import { i18n } from './i18n';
import { ru } from './ru';

/** Gives the translations every text of the game; at the start they hold those of the first screen. */
for (const [lang, texts] of Object.entries({ en, ru })) {
  i18n.addResourceBundle(lang, 'translation', texts);
}
