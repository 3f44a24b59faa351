import type { AppLang } from './language';

type Sections = { [name: string]: { [Lang in AppLang]: object } };

/** The texts of the given sections in one language. */
export const textsIn = (lang: AppLang, sections: Sections) =>
  Object.fromEntries(Object.entries(sections).map(([name, texts]) => [name, texts[lang]]));
