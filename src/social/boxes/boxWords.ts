import type { Translate } from '@/i18n/translate';
import { giftOriginLines } from './boxResult';
import type { GiftScreenState } from './boxState';

export function boxTitle(t: Translate, kind: 'gift' | 'trade', state: GiftScreenState): string {
  if (state.phase === 'loading') return '';
  if (state.phase === 'error') return t(`gifts.error.${state.error}.title`);
  const { from } = state.preview;
  return kind === 'trade'
    ? t('trades.box.title', { name: from || t('trades.mark.nameFallback') })
    : t('gifts.open.title', { name: from || t('gifts.nameFallback') });
}

type Facts = {
  state: GiftScreenState;
  /** The contents are visible. */
  shown: boolean;
  gave: string | null;
};

/** Secondary text below the box: one string of two lines, or one string per line. */
export function boxWords(t: Translate, language: string, { state, shown, gave }: Facts): string[] {
  if (state.phase === 'opened' && shown) return giftOriginLines(t, language, state.result.origin);
  if (state.phase === 'tomorrow') return [t('gifts.open.tomorrow')];
  if (state.phase === 'error') return [t(`gifts.error.${state.error}.body`)];
  return gave ? [t('trades.box.left', { name: gave })] : [];
}
