import { type AppLang, languageOf } from '@/contract/languages';

type PluralCategory = 'one' | 'two' | 'few' | 'many' | 'other';
type PluralType = 'cardinal' | 'ordinal';
type Rule = { categories: readonly PluralCategory[]; of: (value: number) => PluralCategory };

const only: Rule = { categories: ['other'], of: () => 'other' };

/** Plural rules from Unicode CLDR. */
const rules: Record<AppLang, Record<PluralType, Rule>> = {
  ru: {
    cardinal: {
      categories: ['one', 'few', 'many', 'other'],
      of: (value) => {
        const [last, lastTwo] = [value % 10, value % 100];
        if (!Number.isInteger(value)) return 'other';
        if (last === 1 && lastTwo !== 11) return 'one';
        if (last >= 2 && last <= 4 && (lastTwo < 12 || lastTwo > 14)) return 'few';
        return 'many';
      },
    },
    ordinal: only,
  },
  en: {
    cardinal: { categories: ['one', 'other'], of: (value) => (value === 1 ? 'one' : 'other') },
    ordinal: {
      categories: ['one', 'two', 'few', 'other'],
      of: (value) => {
        const [last, lastTwo] = [value % 10, value % 100];
        if (last === 1 && lastTwo !== 11) return 'one';
        if (last === 2 && lastTwo !== 12) return 'two';
        return last === 3 && lastTwo !== 13 ? 'few' : 'other';
      },
    },
  },
};

/** Any other locale is treated as English. */
const langOf = (locale = ''): AppLang => languageOf(locale) ?? 'en';

export const pluralCategory = (
  locale: string,
  number: number,
  type: PluralType = 'cardinal',
): PluralCategory => rules[langOf(locale)][type].of(Math.abs(number));

/** Replaces `Intl.PluralRules` on phones where it is missing or supports only English. */
export class LitePluralRules {
  readonly locale: AppLang;
  readonly type: PluralType;

  constructor(locales?: string | readonly string[], options?: { type?: PluralType }) {
    this.locale = langOf(typeof locales === 'string' ? locales : locales?.[0]);
    this.type = options?.type ?? 'cardinal';
  }

  select(value: unknown): PluralCategory {
    return pluralCategory(this.locale, Number(value), this.type);
  }

  resolvedOptions() {
    return {
      locale: this.locale,
      type: this.type,
      pluralCategories: [...rules[this.locale][this.type].categories],
    };
  }

  static supportedLocalesOf(locales: string | readonly string[]): string[] {
    const list = typeof locales === 'string' ? [locales] : locales;
    return list.filter((locale) => languageOf(locale) !== null);
  }
}

function platformKnowsRussian(): boolean {
  try {
    return new Intl.PluralRules('ru').select(5) === 'many';
  } catch {
    return false;
  }
}

/** Makes i18next use `LitePluralRules` if the phone's own rules do not support Russian. */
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
