type PluralCategory = 'one' | 'two' | 'few' | 'many' | 'other';
type PluralType = 'cardinal' | 'ordinal';
type PluralLang = 'ru' | 'en';

const CATEGORIES: Record<PluralLang, Record<PluralType, readonly PluralCategory[]>> = {
  ru: { cardinal: ['one', 'few', 'many', 'other'], ordinal: ['other'] },
  en: { cardinal: ['one', 'other'], ordinal: ['one', 'two', 'few', 'other'] },
};

function languageOf(locale: string): string {
  return locale.toLowerCase().split(/[-_]/, 1)[0] ?? '';
}

function pluralLang(locale: string | undefined): PluralLang {
  return locale !== undefined && languageOf(locale) === 'ru' ? 'ru' : 'en';
}

/** Unicode's plural rules for Russian; every other locale counts as English. */
export function pluralCategory(
  locale: string,
  number: number,
  type: PluralType = 'cardinal',
): PluralCategory {
  const value = Math.abs(number);
  const last = value % 10;
  const lastTwo = value % 100;
  if (pluralLang(locale) === 'ru') {
    if (type === 'ordinal' || !Number.isInteger(value)) return 'other';
    if (last === 1 && lastTwo !== 11) return 'one';
    if (last >= 2 && last <= 4 && (lastTwo < 12 || lastTwo > 14)) return 'few';
    return 'many';
  }
  if (type === 'cardinal') return value === 1 ? 'one' : 'other';
  if (last === 1 && lastTwo !== 11) return 'one';
  if (last === 2 && lastTwo !== 12) return 'two';
  if (last === 3 && lastTwo !== 13) return 'few';
  return 'other';
}

/** Stands in for `Intl.PluralRules` on phones whose engine lacks it or knows only English. */
export class LitePluralRules {
  readonly locale: PluralLang;
  readonly type: PluralType;

  constructor(locales?: string | readonly string[], options?: { type?: PluralType }) {
    this.locale = pluralLang(typeof locales === 'string' ? locales : locales?.[0]);
    this.type = options?.type ?? 'cardinal';
  }

  select(value: unknown): PluralCategory {
    return pluralCategory(this.locale, Number(value), this.type);
  }

  resolvedOptions() {
    return {
      locale: this.locale,
      type: this.type,
      pluralCategories: [...CATEGORIES[this.locale][this.type]],
    };
  }

  static supportedLocalesOf(locales: string | readonly string[]): string[] {
    const list = typeof locales === 'string' ? [locales] : locales;
    return list.filter((locale) => ['ru', 'en'].includes(languageOf(locale)));
  }
}

function platformKnowsRussian(): boolean {
  try {
    return new Intl.PluralRules('ru').select(5) === 'many';
  } catch {
    return false;
  }
}

/** Makes sure that the plural rules which the translations consult can count in Russian. */
export function installPluralRules(): void {
  if (platformKnowsRussian()) return;
  const scope = globalThis as { Intl?: object };
  scope.Intl ??= {};
  Object.defineProperty(scope.Intl, 'PluralRules', {
    value: LitePluralRules,
    configurable: true,
    writable: true,
  });
}
