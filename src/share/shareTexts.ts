import { giftMonthText } from '@/cards/giftMonthText';
import { posterCompactAge } from '@/cards/posterTexts';
import type { ShareDraftAnswer, SharePhrase } from '@/contract/share';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

export function shareAgeText(t: Translate, ageMa: number | undefined): string {
  if (ageMa === undefined || !Number.isFinite(ageMa) || ageMa <= 0) return '';
  const { unit, value } = posterCompactAge({ olderMa: ageMa, youngerMa: ageMa });
  return unit === 'ma'
    ? t('share.phrase.age', { value: String(value) })
    : t('share.phrase.ageKy', { age: String(value) });
}

/** Falls back to a simpler sentence if age or environment is missing. */
function saidCase(name: string, age: string, env: string): string {
  const [kind, detail] = name.split('.');
  if (detail === 'env' && age && !env) return `${kind}.age`;
  return (detail === 'env' || detail === 'age') && !age ? `${kind}.bare` : name;
}

/** The phrase about a find, or null if this version has no text for it. */
export function sharePhraseOf(t: Translate, phrase: SharePhrase): string | null {
  const { name = '', ageMa, env: setting, album = '', ...params } = phrase.params;
  const { volume = '', done = '', total = '', count = 0 } = params;
  const age = shareAgeText(t, ageMa);
  const env = optionalLabel(t, setting && `share.phrase.env.${setting}`) ?? '';
  const said = t(`share.phrase.${saidCase(phrase.case, age, env)}`, {
    defaultValue: '',
    ...{ name, age, env, album, volume, done, total, count },
  });
  return said || (name && t('share.phrase.nameOnly', { name })) || null;
}

export function sharePlaceLine(
  t: Translate,
  language: string,
  place: ShareDraftAnswer['place'],
  ofMonth: string | null,
): string | null {
  const name = place?.name || null;
  const month = giftMonthText(ofMonth ?? '', language, name === null);
  if (name) return month ? t('share.poster.place', { place: name, month }) : name;
  return month ? t('share.poster.month', { month }) : null;
}

export function shareMessageOf(
  t: Translate,
  phrase: string,
  name: string | null,
  link: string,
): string {
  return name
    ? t('share.message.text', { phrase, name, link })
    : t('share.message.textNoName', { phrase, link });
}

/** Placeholder for the website in the translated line, which is split there. */
const domainSlot = '\u0001';

/** The poster's footer: the game's name, and the website if there is one. */
export function siteParts(
  t: Translate,
  domain: string | null,
): { game: string; domain: string | null } {
  const [before = '', after] = t('share.poster.site', { domain: domainSlot }).split(domainSlot);
  if (after === undefined) return { game: before, domain: null };
  if (domain) return { game: before, domain: domain + after };
  return { game: (before + after).replace(/[\s\-–—:|·]+$/, ''), domain: null };
}
