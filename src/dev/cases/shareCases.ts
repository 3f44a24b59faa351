import { silhouetteImageUrl } from '@/cards/assetUrls';
import type { PosterContent } from '@/cards/cardPosters';
import { type EraKey, eras, eraToken } from '@/cards/eras';
import type { Translate } from '@/i18n/translate';
import type { ShareCompositionProps } from '@/share/shareCompositionProps';
import { figureOf } from './figures';
import { memberOf } from './memberOf';

export const DEV_SHARE_CASES = ['long', 'short', 'gift', 'busy'] as const;
export const isDevShareCase = memberOf(DEV_SHARE_CASES);

type Words = (ru: string, en: string) => string;

const domain = 'play.example.com';
const posterOf = (
  era: EraKey,
  content: Omit<PosterContent, 'track' | 'copies' | 'era'>,
): PosterContent => ({ track: 'SPECIES', copies: 1, era: eras[era], ...content });

function longShare(t: Translate, say: Words): ShareCompositionProps {
  const name = say('Кархародонтозавр саблезубый', 'Shark-toothed Carcharodontosaurus');
  const latinName = 'Carcharodontosaurus';
  const from = say('Рассеянный Паразауролоф', 'Absentminded Parasaurolophus');
  return {
    poster: posterOf('CRETACEOUS', {
      kind: 'INFERRED',
      finish: 'VERY_RARE',
      seal: true,
      name,
      subtitle: latinName,
      latinName,
      silhouetteUrl: silhouetteImageUrl(figureOf('triceratops', 'dev-share-tri')),
      age: { olderMa: 100.5, youngerMa: 93.9 },
    }),
    phrase: t('share.phrase.recon.env', {
      name,
      age: t('share.phrase.age', { value: '100' }),
      env: t('share.phrase.env.FLUVIAL'),
    }),
    placeLine: t('share.poster.place', {
      place: say('Петропавловск-Камчатский', 'Petropavlovsk-Kamchatsky'),
      month: say('сентябрь 2026', 'September 2026'),
    }),
    ribbon: { kind: 'trade', from },
    credit: { author: 'Dev Author, Dev Studio and Friends', license: 'CC BY 3.0' },
    gameName: from,
    domain,
  };
}

function shortShare(t: Translate): ShareCompositionProps {
  const name = 'Mosasaurus';
  return {
    poster: posterOf('CRETACEOUS', {
      kind: 'CONFIRMED',
      finish: 'COMMON',
      seal: false,
      name,
      latinName: name,
      age: { olderMa: 82, youngerMa: 66 },
    }),
    phrase: t('share.phrase.nameOnly', { name }),
    placeLine: null,
    ribbon: null,
    credit: null,
    gameName: null,
    domain,
  };
}

function giftShare(t: Translate, say: Words): ShareCompositionProps {
  const name = 'Ichthyosaurus';
  const from = say('Янтарная Цапля', 'Amber Heron');
  return {
    poster: posterOf('JURASSIC', {
      kind: 'CONFIRMED',
      finish: 'SINGULAR',
      seal: false,
      name,
      latinName: name,
      silhouetteUrl: silhouetteImageUrl(figureOf('ichthyosaurus', 'dev-share-ichthyo')),
      age: { olderMa: 201, youngerMa: 190 },
    }),
    phrase: t('share.phrase.gifted.age', { name, age: t('share.phrase.age', { value: '200' }) }),
    placeLine: t('share.poster.place', {
      place: say('Ундоры', 'Undory'),
      month: say('октябрь 2026', 'October 2026'),
    }),
    ribbon: { kind: 'gift', from },
    credit: { author: 'Dev Author', license: 'CC BY 4.0' },
    gameName: from,
    domain,
  };
}

/**
 * The image to share, with the colours of the given era. An unknown case returns the image of a
 * gift.
 */
export function devShareCase(
  caseId: string | null | undefined,
  t: Translate,
  language: string,
  era?: string | null,
): ShareCompositionProps {
  const say: Words = (ru, en) => (language.startsWith('ru') ? ru : en);
  const make = { long: longShare, short: shortShare }[caseId ?? ''] ?? giftShare;
  const composition = make(t, say);
  return era
    ? { ...composition, poster: { ...composition.poster, era: eraToken(era) } }
    : composition;
}
