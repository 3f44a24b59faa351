import { type Field, nonEmptyText, object } from './schema.ts';

/**
 * The game's languages. Add a new one here first: types and tests then report every place that
 * lacks it.
 */
export const languages = ['ru', 'en'] as const;
export type AppLang = (typeof languages)[number];

/**
 * The game's language for a tag such as "ru-RU", or for the first tag of a list. Null for any other
 * language.
 */
export function languageOf(tag: string): AppLang | null {
  const code = /[a-z]+/.exec(tag.toLowerCase())?.[0];
  return languages.find((language) => language === code) ?? null;
}

/** An object with the same field for each language. */
export const inEach = <Each extends Field<unknown>>(field: Each) =>
  object(
    Object.fromEntries(languages.map((language) => [language, field])) as Record<AppLang, Each>,
  );

/**
 * A name that is missing in one language is taken from another. The object is rejected if it has
 * none.
 */
export const nameInEach = inEach(
  nonEmptyText.defaultFrom((rest) =>
    languages.map((language) => nonEmptyText.read(rest[language])).find(Boolean),
  ),
);

/** Picks the text in the tag's language, English by default. */
export const inLanguage = <Texts extends { [Language in AppLang]?: unknown }>(
  texts: Texts,
  tag: string,
): Texts[AppLang] => texts[languageOf(tag) ?? 'en'];
