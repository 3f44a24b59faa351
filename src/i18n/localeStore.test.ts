import { LitePluralRules, pluralCategory } from './pluralRules';

const mockStored = { value: null as string | null, fails: false };
const mockLocales = { value: [] as string[] };

jest.mock('@/platform/secureStore/secureStore', () => ({
  secureStore: {
    get: () => {
      if (mockStored.fails) throw new Error('locked');
      return mockStored.value;
    },
    set: (_key: string, value: string) => {
      if (mockStored.fails) throw new Error('locked');
      mockStored.value = value;
    },
  },
}));
jest.mock('@/platform/device/device', () => ({
  device: { preferredLocales: () => mockLocales.value },
}));

type Started = typeof import('./localeStore') & typeof import('./i18n');

function start(stored: string | null, locales: string[], fails = false): Started {
  Object.assign(mockStored, { value: stored, fails });
  mockLocales.value = locales;
  let started = {} as Started;
  jest.isolateModules(() => {
    started = { ...require('./i18n'), ...require('./localeStore') };
  });
  return started;
}

describe('the initial language', () => {
  it.each([
    [null, ['en-GB', 'ru-RU'], 'en'],
    [null, ['EN'], 'en'],
    [null, ['ru-RU', 'en-US'], 'ru'],
    [null, ['de-DE'], 'ru'],
    [null, ['uk'], 'ru'],
    [null, [], 'ru'],
    ['en', ['ru-RU'], 'en'],
    ['ru', ['en-US'], 'ru'],
    ['de', ['en-US'], 'en'],
  ])('with %s stored and the device set to %s is %s', (stored, locales, lang) => {
    const { useLocaleStore, i18n } = start(stored, locales);
    expect(useLocaleStore.getState().lang).toBe(lang);
    expect(i18n.t('tabs.map')).toBe(lang === 'en' ? 'Map' : 'Карта');
  });

  it('is that of the device if the secure store cannot be read', () => {
    expect(start('ru', ['en-US'], true).useLocaleStore.getState().lang).toBe('en');
  });
});

describe('a change of language', () => {
  it('is stored, and updates texts and store immediately', () => {
    const { useLocaleStore, i18n } = start(null, ['ru-RU']);
    useLocaleStore.getState().setLang('en');
    expect(i18n.t('tabs.map')).toBe('Map');
    expect(useLocaleStore.getState().lang).toBe('en');
    expect(mockStored.value).toBe('en');
  });

  it('applies until the app restarts if it cannot be stored', () => {
    const { useLocaleStore, i18n } = start(null, ['ru-RU'], true);
    useLocaleStore.getState().setLang('en');
    expect([useLocaleStore.getState().lang, i18n.t('tabs.map')]).toEqual(['en', 'Map']);
  });

  it('reaches the store if it is first used afterwards', () => {
    jest.isolateModules(() => {
      Object.assign(mockStored, { value: null, fails: false });
      mockLocales.value = ['ru-RU'];
      const { i18n } = require('./i18n') as typeof import('./i18n');
      i18n.changeLanguage('en');
      const { useLocaleStore } = require('./localeStore') as typeof import('./localeStore');
      expect(useLocaleStore.getState().lang).toBe('en');
    });
  });

  it.each([
    ['en-US', 'en'],
    ['fr', 'ru'],
  ])('to %s through i18next updates the store to %s', (code, lang) => {
    const { useLocaleStore, i18n } = start(null, [lang === 'en' ? 'ru' : 'en']);
    i18n.changeLanguage(code);
    expect(useLocaleStore.getState().lang).toBe(lang);
  });
});

describe('a text lookup', () => {
  it('falls back to Russian, then to the default value, then to the key', () => {
    const { i18n } = start(null, ['en']);
    const lookup = i18n.t as (key: string | string[]) => string;
    i18n.addResource('ru', 'translation', 'tabs.later', 'Позже');
    expect(lookup('tabs.later')).toBe('Позже');
    expect(i18n.t('tabs.never', { defaultValue: 'Never' })).toBe('Never');
    expect(lookup('tabs.never: a.b')).toBe('tabs.never: a.b');
    expect(lookup('map.cta')).toBe('map.cta');
    expect(lookup(['tabs.never', 'tabs.map'])).toBe('Map');
  });

  it('inserts values unchanged', () => {
    const { i18n } = start(null, ['en']);
    const name = '<b>& "{{grade}}" $t(tabs.map) $&';
    expect(i18n.t('activityLog.scanCardNamed', { name })).toBe(`Card assembled: ${name}.`);
  });

  it.each([
    ['ru', 1, '1 запись'],
    ['ru', 3, '3 записи'],
    ['ru', 5, '5 записей'],
    ['ru', 11, '11 записей'],
    ['ru', 21, '21 запись'],
    ['ru', 1.5, '1.5 записи'],
    ['en', 1, '1 entry'],
    ['en', 5, '5 entries'],
  ])('uses the plural form of %s for %s', (lang, count, text) => {
    const { i18n } = start(lang, []);
    expect(i18n.t('profile.entry.journalCount', { count })).toBe(text);
  });
});

describe("the app's own plural rules", () => {
  it('match those of Node.js in both languages', () => {
    const numbers = [...Array(131).keys(), -1, -3, 0.5, 1.5, 1011, 1021, Number.NaN];
    for (const locale of ['ru', 'en-US']) {
      for (const type of ['cardinal', 'ordinal'] as const) {
        const full = new Intl.PluralRules(locale, { type });
        for (const number of numbers) {
          expect([locale, type, number, pluralCategory(locale, number, type)]).toEqual([
            locale,
            type,
            number,
            full.select(number),
          ]);
        }
      }
    }
  });

  it('parse locales as `Intl.PluralRules` does', () => {
    const rules = new LitePluralRules(['ru-RU', 'en']);
    expect(rules.resolvedOptions()).toEqual({
      locale: 'ru',
      type: 'cardinal',
      pluralCategories: ['one', 'few', 'many', 'other'],
    });
    expect(LitePluralRules.supportedLocalesOf(['RU', 'de', 'en-US'])).toEqual(['RU', 'en-US']);
  });

  it.each([
    ['missing', undefined],
    [
      'English only',
      class {
        select = () => 'other';
      },
    ],
  ])('replace `Intl.PluralRules` if it does not support Russian: %s', (_case, phoneRules) => {
    const full = Intl.PluralRules;
    try {
      Object.assign(Intl, { PluralRules: phoneRules });
      const { i18n } = start('ru', []);
      expect(i18n.t('profile.entry.journalCount', { count: 5 })).toBe('5 записей');
    } finally {
      Object.assign(Intl, { PluralRules: full });
    }
  });
});
