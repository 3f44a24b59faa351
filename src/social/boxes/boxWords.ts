import type { Translate } from '@/i18n/translate';
import { giftOriginLines } from './boxResult';
import type { GiftScreenState } from './boxState';

/** The line over a box. */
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
  /** What was in the box can be seen. */
  shown: boolean;
  gave: string | null;
};

/** The quiet words under it: one text of two lines, or one for each line. */
export function boxWords(t: Translate, language: string, { state, shown, gave }: Facts): string[] {
  if (state.phase === 'opened' && shown) return giftOriginLines(t, language, state.result.origin);
  if (state.phase === 'tomorrow') return [t('gifts.open.tomorrow')];
  if (state.phase === 'error') return [t(`gifts.error.${state.error}.body`)];
  return gave ? [t('trades.box.left', { name: gave })] : [];
}
