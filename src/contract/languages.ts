import { type Field, record, word } from './reading.ts';

/** What the game speaks. Another language begins here: types and tests then name every place that lacks it. */
export const languages = ['ru', 'en'] as const;
export type AppLang = (typeof languages)[number];

/** The game's language that "ru-RU" means, or a list of such tags begins with; null for any other. */
export function languageOf(tag: string): AppLang | null {
  const code = /[a-z]+/.exec(tag.toLowerCase())?.[0];
  return languages.find((language) => language === code) ?? null;
}

/** A record with the same field for each language. */
export const inEach = <Each extends Field<unknown>>(field: Each) =>
  record(
    Object.fromEntries(languages.map((language) => [language, field])) as Record<AppLang, Each>,
  );

/** A name that is known in one language alone goes by it in all. Without any there is none. */
export const nameInEach = inEach(
  word.orFrom((rest) => languages.map((language) => word.read(rest[language])).find(Boolean)),
);

/** What a record of languages says in that of the tag, or else in English. */
export const said = <Texts extends { [Language in AppLang]?: unknown }>(
  texts: Texts,
  tag: string,
): Texts[AppLang] => texts[languageOf(tag) ?? 'en'];
