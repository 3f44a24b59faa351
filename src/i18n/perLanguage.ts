/** Creates an `Intl` formatter once for each language in turn: that takes Hermes longer than a row of a list has. */
export function perLanguage<Format>(create: (language: string) => Format) {
  let latest: { language: string; format: Format } | null = null;
  return (language: string): Format => {
    if (latest?.language !== language) latest = { language, format: create(language) };
    return latest.format;
  };
}
