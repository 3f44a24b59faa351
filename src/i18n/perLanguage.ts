/**
 * Caches an `Intl` formatter for the current language. On Hermes, creating one takes longer than
 * rendering a row of a list.
 */
export function perLanguage<Format>(create: (language: string) => Format) {
  let latest: { language: string; format: Format } | null = null;
  return (language: string): Format => {
    if (latest?.language !== language) latest = { language, format: create(language) };
    return latest.format;
  };
}
