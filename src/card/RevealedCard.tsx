import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { CreatureBody } from './CreatureBody';
import { CreatureSheet } from './CreatureSheet';
import { creatureDetail } from './creatureDetail';
import type { RevealedCardResult } from './revealedCard';

type Props = {
  result: RevealedCardResult;
  /** By itself, or as the body of the card's own screen. */
  layout?: 'sheet' | 'body';
};

/** A creature's card in full. */
export function RevealedCard({ result, layout = 'sheet' }: Props) {
  const { t, i18n } = useTranslation();
  const detail = useMemo(
    () => creatureDetail(t, result, i18n.language),
    [t, result, i18n.language],
  );
  const Layout = layout === 'body' ? CreatureBody : CreatureSheet;
  return <Layout result={result} detail={detail} />;
}
