import { useTranslation } from 'react-i18next';
import { SetAsideSheet } from '../giving/SetAsideSheet';
import type { TradeShelfTarget } from './useShelfRows';

type Props = {
  target: TradeShelfTarget | null;
  onClose: () => void;
};

/** The player's spares on the trade shelf, with the waiting gifts of the same creature. */
export function TradeShelfSheet({ target, onClose }: Props) {
  const { t } = useTranslation();
  if (!target) return null;
  const { cardId, name, waiting } = target;
  return (
    <SetAsideSheet
      key={`${cardId ?? 'all'} ${waiting}`}
      target={target}
      title={name === null ? t('trades.shelf.titleAll') : t('trades.shelf.titleGenus', { name })}
      logName="trade-shelf"
      emptyText={t('trades.shelf.empty')}
      onClose={onClose}
    />
  );
}
