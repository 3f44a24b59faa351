import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { type AppLang, languages } from '@/contract/languages';
import * as sections from './sections';
import { textsIn } from './textsIn';

type Tree = { [name: string]: string | Tree };

const FORMS: Record<AppLang, string[]> = {
  en: ['one', 'other'],
  ru: ['few', 'many', 'one', 'other'],
};
const PLURAL = /_(zero|one|two|few|many|other)$/;
/** Has an additional text without a plural form, for callers without a number. */
const PLAIN_WITHOUT_COUNT = 'album.cover.a11y';

function flatten(tree: Tree, path = ''): [string, string][] {
  return Object.entries(tree).flatMap(([name, node]) =>
    typeof node === 'string'
      ? [[path + name, node] as [string, string]]
      : flatten(node, `${path}${name}.`),
  );
}

const textsOf = (lang: AppLang) => new Map(flatten(textsIn(lang, sections) as Tree));
const texts: Record<AppLang, Map<string, string>> = { en: textsOf('en'), ru: textsOf('ru') };
const stemOf = (key: string) => key.replace(PLURAL, '');

/** The keys that code can use: without plural suffixes. */
const keysOf = (lang: AppLang) => new Set([...texts[lang].keys()].map(stemOf));
const known = keysOf('en');

function placeholders(text: string): string {
  return [...new Set(text.match(/\{\{.*?\}\}/g))].sort().join(' ');
}

describe('the dictionaries', () => {
  it.each(languages)('have the same keys (%s)', (lang) => {
    const own = keysOf(lang);
    expect([...known].filter((key) => !own.has(key))).toEqual([]);
    expect([...own].filter((key) => !known.has(key))).toEqual([]);
  });

  it.each(languages)('have every plural form (%s)', (lang) => {
    const forms = new Map<string, string[]>();
    for (const key of texts[lang].keys()) {
      const form = PLURAL.exec(key)?.[1];
      if (form) forms.set(stemOf(key), [...(forms.get(stemOf(key)) ?? []), form]);
    }
    const wrong = [...forms].filter(([, has]) => has.sort().join() !== FORMS[lang].join());
    expect(wrong).toEqual([]);
  });

  it('have the same placeholders in both languages and in every plural form', () => {
    const asked = new Map<string, Set<string>>();
    for (const [key, text] of languages.flatMap((lang) => [...texts[lang]])) {
      if (key === PLAIN_WITHOUT_COUNT) continue;
      asked.set(stemOf(key), (asked.get(stemOf(key)) ?? new Set()).add(placeholders(text)));
    }
    expect([...asked].filter(([, sets]) => sets.size > 1)).toEqual([]);
  });

  it.each(languages)('contain no empty, padded or malformed text (%s)', (lang) => {
    const wrong = [...texts[lang]].filter(([, text]) => {
      const rest = text.replace(/\{\{[a-zA-Z]+\}\}/g, '');
      return text === '' || text !== text.trim() || /[{}]/.test(rest);
    });
    expect(wrong).toEqual([]);
  });

  it.each(languages)('refer only to texts that exist (%s)', (lang) => {
    const wrong = [...texts[lang]].filter(([, text]) => {
      if (!text.includes('$t(')) return false;
      const target = /^\$t\(([\w.]+)\)$/.exec(text)?.[1];
      return !target || !texts[lang].has(target) || texts[lang].get(target)?.includes('$t(');
    });
    expect(wrong).toEqual([]);
  });
});

const SOURCES = join(__dirname, '..');
const FILE_NAME = /\.(png|jpe?g|svg|json|log|txt|mp3|ogg|wav|ttf|html|js|mjs|tsx?)$/;

function sourceFiles(folder: string): string[] {
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return path === join(SOURCES, 'i18n') ? [] : sourceFiles(path);
    return /\.tsx?$/.test(entry.name) && !/\.test\.tsx?$/.test(entry.name) ? [path] : [];
  });
}

/**
 * Finds keys without a text: all arguments of the lookup, and quoted names with dots that start
 * with a section's name.
 */
function unknownKeys(source: string): string[] {
  const all = [...known];
  const startsSection = (key: string) => Object.hasOwn(sections, key.split('.', 1)[0] ?? '');
  const unknown: string[] = [];
  for (const match of source.matchAll(/(['"])([a-z]\w*(?:\.\w+)+\.?)\1/g)) {
    const key = match[2] ?? '';
    const lookedUp = /\b(t|exists)\(\s*\[?\s*$/.test(source.slice(0, match.index).slice(-40));
    // Not a key but a server code, which is the last part of a key.
    if (!lookedUp && all.some((other) => other.endsWith(`.${key}`))) continue;
    if (known.has(key) || (!lookedUp && (!startsSection(key) || FILE_NAME.test(key)))) continue;
    // A group's name is fine outside a lookup: code builds a key from it.
    const group = key.endsWith('.') ? key : `${key}.`;
    if (lookedUp || !all.some((other) => other.startsWith(group))) unknown.push(key);
  }
  for (const match of source.matchAll(/`([a-z]\w*\.[^`\s]*\$\{[^`]*)`/g)) {
    const shape = (match[1] ?? '').replace(/\$\{[^}]*\}/g, '*');
    if (!startsSection(shape) || !/^[\w.*]+$/.test(shape)) continue;
    const pattern = new RegExp(`^${shape.replaceAll('.', '\\.').replaceAll('*', '.+')}$`);
    if (!all.some((key) => pattern.test(key))) unknown.push(shape);
  }
  return unknown;
}

describe('the code', () => {
  it('uses only keys that have a text', () => {
    const wrong = sourceFiles(SOURCES).flatMap((path) =>
      unknownKeys(readFileSync(path, 'utf8')).map((key) => `${relative(SOURCES, path)}: ${key}`),
    );
    expect(wrong).toEqual([]);
  });

  it.each([
    ["t('tabs.map')", []],
    ["t('tabs.nowhere')", ['tabs.nowhere']],
    ['i18n.t("nosection.title")', ['nosection.title']],
    ["t('map.cta')", ['map.cta']],
    ["{ key: 'map.cta.lost.label' }", ['map.cta.lost.label']],
    ["{ file: 'map.png', group: 'map.cta' }", []],
    ["t(['tabs.lost', 'tabs.map'])", ['tabs.lost']],
    [`\`map.cta.\${kind}.label\``, []],
    [`\`map.cta.\${kind}.title\``, ['map.cta.*.title']],
  ])('is searched for keys: %s', (source, expected) => {
    expect(unknownKeys(source)).toEqual(expected);
  });
});
