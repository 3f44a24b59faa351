import {
  albumEraKey,
  albumListNames,
  albumName,
  albumSubline,
  albumVolumeName,
} from './albumNames';
import { rarityLevel } from './cardFinish';
import { epochLabel, intervalName } from './intervalNames';
import { formatMa } from './numberTexts';
import { monogram, taxonDisplayName, taxonSubtitle } from './taxonNames';

const texts: Record<string, string> = {
  'album.name.Miocene.MARINE': 'Warm seas',
  'album.name.Miocene.ANY': 'Miocene lands',
  'album.nameQualified.Miocene.MARINE': 'Warm seas of the Miocene',
  'album.ageRange': '{from} to {to}',
  'album.volume': 'volume {n}',
  'album.hero.subline': 'The whole world',
  'album.continent.EUROPE': 'Europe',
  'epoch.Late Jurassic': 'the Late Jurassic',
  'epoch.Early Cretaceous': 'the Early Cretaceous',
  'era.jurassic': 'Jurassic period',
  'era.unknown': 'Unknown',
  'interval.cenozoic': 'Cenozoic era',
};
const t = (key: string, params: Record<string, unknown> = {}) =>
  (texts[key] ?? key).replace(/\{(\w+)\}/g, (_, name) => String(params[name]));

it.each([
  ['ru-RU', { ru: ' Аммонит ', en: 'Ammonite' }, { primary: 'Аммонит', latin: 'Ammonites' }],
  ['en', { ru: 'Аммонит', en: 'Ammonite' }, { primary: 'Ammonite', latin: 'Ammonites' }],
  ['ru-RU', { ru: '  ', en: 'Ammonite' }, { primary: 'Ammonites', latin: null }],
  ['en', null, { primary: 'Ammonites', latin: null }],
])('names a taxon in %s', (language, vernacularName, names) => {
  expect(taxonDisplayName({ name: 'Ammonites', vernacularName }, language)).toEqual(names);
});

it.each([
  [{ className: 'Reptilia', order: 'Saurischia', phylum: 'Chordata' }, 'Reptilia · Saurischia'],
  [{ order: 'Saurischia', family: 'F' }, 'Saurischia'],
  [{ phylum: 'Chordata', family: 'F' }, 'Chordata'],
  [{ className: '', family: 'F' }, 'F'],
  [{}, null],
])('formats the taxonomy of %j', (ranks, path) => {
  expect(taxonSubtitle({ name: 'X', vernacularName: null, ...ranks })).toBe(path);
});

it('shortens names and orders tiers', () => {
  expect([monogram(' Rex '), monogram('')]).toEqual(['Re', '']);
  expect(['COMMON', 'VERY_RARE', 'SINGULAR', 'rare', null].map(rarityLevel)).toEqual([
    1, 4, 5, 1, 1,
  ]);
});

it('rounds ages according to their size', () => {
  const ages = [145, 66, 2.58, 0.5, 0.0117, 0, -150, 4567];
  expect(ages.map((ma) => formatMa(ma, 'en'))).toEqual([
    '145',
    '66.0',
    '2.6',
    '0.50',
    '0.012',
    '0',
    '-150',
    '4567',
  ]);
  expect(formatMa(2.58, 'ru')).toBe('2,6');
});

it.each([
  ['Late Cretaceous', 'CRETACEOUS'],
  ['Series 3', 'CAMBRIAN'],
  ['neogene', 'NEOGENE'],
  ['late cretaceous', 'UNKNOWN'],
  ['Tertiary', 'UNKNOWN'],
])('assigns the album of %s to its era', (interval, era) => {
  expect(albumEraKey(interval)).toBe(era);
});

it('names albums by interval and setting, with fallbacks', () => {
  expect(albumName(t, 'Miocene', 'MARINE')).toBe('Warm seas');
  expect(albumName(t, 'Miocene', 'MARINE', true)).toBe('Warm seas of the Miocene');
  expect(albumName(t, 'Miocene', 'TERRESTRIAL', true)).toBe('Miocene lands');
  expect(albumName(t, 'Late Jurassic', 'ANY')).toBe('the Late Jurassic');
  expect(albumName(t, 'Tertiary', 'ANY')).toBe('Tertiary');
  expect([1, 2].map((volume) => albumVolumeName(t, 'A', volume))).toEqual([
    'A',
    'A\u00a0· volume 2',
  ]);
  expect(albumSubline(t, 'EUROPE')).toBe('Europe');
  expect(albumSubline(t, 'EUROPE', true)).toBe('The whole world');
  expect(albumSubline(t, 'MARS')).toBe('The whole world');
});

it('adds ages only to albums with the same name and region', () => {
  const album = { intervalKey: 'Miocene', envFilter: 'MARINE', ageFromMa: 163, ageToMa: 145 };
  const names = albumListNames(
    t,
    [
      { ...album, key: 'a', region: 'EUROPE' },
      { ...album, key: 'b', region: 'EUROPE', ageFromMa: 174.1 },
      { ...album, key: 'c', region: 'AFRICA' },
    ],
    'en',
  );
  expect([...names.values()].map(({ ageRange, isElsewhere }) => [ageRange, isElsewhere])).toEqual([
    ['163 to 145', true],
    ['174.1 to 145', true],
    [null, true],
  ]);
});

it.each([
  ['Late Jurassic — Early Cretaceous', 'the Late Jurassic–the Early Cretaceous'],
  ['Late Jurassic – Somewhen ', 'Late Jurassic – Somewhen'],
  ['jurassic', 'Jurassic period'],
  ['Cenozoic', 'Cenozoic era'],
  ['Unknown', 'Unknown'],
  ['Kasimovian-Gzhelian', 'Kasimovian-Gzhelian'],
  ['  ', null],
  [undefined, null],
])('translates the interval %j', (name, text) => {
  expect(intervalName(t, name)).toBe(text);
});

it('labels a point by its epoch key, its name, or the untranslated key', () => {
  expect(epochLabel(t, 'JURASSIC', 'x')).toBe('Jurassic period');
  expect(epochLabel(t, 'FOO', 'Cenozoic')).toBe('Cenozoic era');
  expect(epochLabel(t, ' FOO ', null)).toBe('FOO');
  expect(epochLabel(t, ' ', null)).toBe('');
});
