import type { SharePhrase } from '@/contract/share';
import { i18n } from '@/i18n/i18n';
import { shareLinkOf, type UploadOutcome } from './shareLink';
import { sharePhraseOf, sharePlaceLine, siteParts } from './shareTexts';

const { t } = i18n;
beforeAll(() => i18n.changeLanguage('en'));

const find = (detail: string, params: object = {}): SharePhrase => ({
  case: detail,
  params: { name: 'Ammonite', ...params },
});

test.each([
  [
    'age, environment and name',
    find('recon.env', { ageMa: 66, env: 'REEF' }),
    /^66 million years ago, there was a reef\. Amm/,
  ],
  ['a young age', find('gifted.age', { ageMa: 0.0117 }), /Age: 12 thousand years$/],
  [
    'the age, but no unknown environment',
    find('find.env', { ageMa: 66, env: 'UNKNOWN' }),
    /here\. Age: 66 million years$/,
  ],
  ['no unknown age', find('find.age', { ageMa: Number.NaN }), /from around here$/],
  [
    'only the name for an unknown case',
    find('moon.age', { ageMa: 66 }),
    /^Ammonite is what my scanner showed$/,
  ],
  ['nothing, and returns null', { case: 'moon', params: {} }, null],
])('creates a phrase with %s', (_, phrase, expected) => {
  const said = sharePhraseOf(t, phrase);
  if (expected) expect(said).toMatch(expected);
  else expect(said).toBeNull();
});

test.each([
  [{ name: 'Willow Park' }, '2026-10', 'Willow Park · октябрь 2026'],
  [{ name: 'Willow Park' }, '2026-13', 'Willow Park'],
  [null, '2026-10', 'Октябрь 2026'],
  [null, null, null],
])('formats %j in %s', (place, month, line) => {
  expect(sharePlaceLine(t, 'ru', place, month)).toBe(line);
});

test('names the website in the footer if there is one', () => {
  expect(siteParts(t, 'play.example.com')).toEqual({
    game: 'Yoth Kelva · ',
    domain: 'play.example.com',
  });
  expect(siteParts(t, null)).toEqual({ game: 'Yoth Kelva', domain: null });
});

test.each<[string | null, UploadOutcome | null, string]>([
  ['known', null, 'known'],
  [null, { ok: true, link: 'new' }, 'new'],
  [null, { ok: false, fallbackLink: 'refused' }, 'refused'],
  [null, { ok: false, fallbackLink: '' }, 'spare'],
  [null, null, 'spare'],
])('picks the best available link: %s, %j', (known, upload, link) => {
  const existing = known === null ? null : { link: known };
  expect(shareLinkOf({ existing, fallbackLink: 'spare' }, upload)).toBe(link);
});
