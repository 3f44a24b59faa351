/**
 * Caches an `Intl` formatter for the current language. On Hermes, creating one takes longer than
 * rendering a row of a list. Formatters for local times also need `timeZoneName`: they keep the time
 * zone in which they were created.
 */
export function perLanguage<Format>(
  create: (language: string) => Format,
  zoneOf: () => string | null = () => null,
) {
  let latest: { language: string; zone: string | null; format: Format } | null = null;
  return (language: string): Format => {
    const zone = zoneOf();
    if (latest?.language !== language || latest.zone !== zone) {
      latest = { language, zone, format: create(language) };
    }
    return latest.format;
  };
}
