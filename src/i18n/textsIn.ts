import type { AppLang } from './language';

type Sections = { [name: string]: { [Lang in AppLang]: object } };

/** One language's texts of all these sections. */
export const textsIn = (lang: AppLang, sections: Sections) =>
  Object.fromEntries(Object.entries(sections).map(([name, texts]) => [name, texts[lang]]));
