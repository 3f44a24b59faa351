import { cardFace } from '@/cards/cardFace';
import { taxonDisplayName } from '@/cards/taxonNames';
import type { ScanAnswer, ScanStatus } from '@/contract/scan';
import { isKnownCode } from '@/contract/unknownCode';
import type { AppLang } from '@/i18n/language';
import type { InEach, KnownMessage } from '@/i18n/logMessage';
import type { TextKey } from '@/i18n/textKeys';

export function scanLogLine(answer: ScanAnswer): string {
  const { status, site } = answer;
  const words: string[] = [status];
  if (status === 'sample' || status === 'card') {
    words.push(`part=${answer.sample?.part?.nameKey ?? 'none'}`);
  }
  if (status === 'no_content') words.push(`reason=${answer.reason}`);
  words.push(`point=${site?.mapPointId ?? site?.siteKey}`);
  if (answer.replayed) words.push('replayed');
  return words.join(' ');
}

const statusKeys: Record<ScanStatus, TextKey> = {
  sample: 'activityLog.scanSample',
  card: 'activityLog.scanCard',
  site_read: 'activityLog.scanSiteRead',
  no_content: 'activityLog.scanNoContent',
};

function foundName({ status, card }: ScanAnswer): InEach | null {
  const face = status === 'card' && card ? cardFace(card) : null;
  if (!face?.taxon.name) return null;
  const nameIn = (lang: AppLang) => taxonDisplayName(face.taxon, lang).primary.trim();
  return { en: nameIn('en'), ru: nameIn('ru') };
}

/** The journal entries of a scan: the find, then the place that was unlocked with it. */
export function scanJournal(answer: ScanAnswer): KnownMessage[] {
  const name = foundName(answer);
  const { status, placeCard } = answer;
  const known = isKnownCode(status, statusKeys) ? status : 'no_content';
  const lines: KnownMessage[] = [
    name ? { key: 'activityLog.scanCardNamed', params: { name } } : { key: statusKeys[known] },
  ];
  if (placeCard && (status === 'sample' || status === 'card')) {
    const place = placeCard.name?.trim();
    lines.push(
      place
        ? { key: 'activityLog.placeRecorded', params: { name: place } }
        : { key: 'activityLog.placeRecordedUnnamed' },
    );
  }
  return lines;
}
