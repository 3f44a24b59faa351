import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { CreatureBody } from './CreatureBody';
import { CreatureSheet } from './CreatureSheet';
import { creatureDetail } from './creatureDetail';
import type { RevealedCardResult } from './revealedCardResult';

type Props = {
  result: RevealedCardResult;
  /** `sheet` includes the poster, `body` is for the card's own screen. */
  layout?: 'sheet' | 'body';
};

export function RevealedCard({ result, layout = 'sheet' }: Props) {
  const { t, i18n } = useTranslation();
  const detail = useMemo(
    () => creatureDetail(t, result, i18n.language),
    [t, result, i18n.language],
  );
  const Layout = layout === 'body' ? CreatureBody : CreatureSheet;
  return <Layout result={result} detail={detail} />;
}
