import { useTranslation } from 'react-i18next';
import { SetAsideSheet } from './SetAsideSheet';

type PendingTarget = {
  cardId: string;
  /** Identifies the creature, to group its gifts. */
  cardKey: string;
  name: string;
  /** Number of waiting gifts, as the pouch shows it. */
  waiting: number;
};

type Props = {
  target: PendingTarget | null;
  onClose: () => void;
};

/**
 * The gifts of one creature that friends have not opened yet. The player can send them again or
 * take them back.
 */
export const GiftPendingSheet = ({ target, ...rest }: Props) =>
  target && <GiftPendingBody key={target.cardId} target={target} {...rest} />;

function GiftPendingBody({ target, onClose }: Props & { target: PendingTarget }) {
  const { t } = useTranslation();
  return (
    <SetAsideSheet
      target={{ ...target, onShelf: 0 }}
      title={t('gifts.pending.title', { name: target.name })}
      logName="gift-pending"
      onClose={onClose}
    />
  );
}
