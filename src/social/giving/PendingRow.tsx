import { useTranslation } from 'react-i18next';
import type { SentGift } from '@/contract/gifts';
import { giftDayText, giftKindKey } from '../gifts/giftWording';
import { type SetAside, SetAsideRow } from './SetAsideRow';

type Props = SetAside & {
  gift: SentGift;
  onResend: (gift: SentGift) => void;
  onTakeBack: (id: string) => void;
};

const isByLink = ({ way, link }: SentGift) => (way ? way === 'link' : link !== null);

/** An unopened gift: how it was sent, and buttons to send it again or take it back. */
export function PendingRow({ gift, onResend, onTakeBack, ...row }: Props) {
  const { t, i18n } = useTranslation();
  const name = gift.to?.name;
  const toFriend = name ? t('gifts.pending.toFriend', { name }) : t('gifts.pending.toFriendNoName');
  const kind = t(`gifts.pending.kind.${giftKindKey(gift.kind)}`);
  return (
    <SetAsideRow
      {...row}
      id={gift.id}
      genus={gift.genus}
      title={isByLink(gift) ? t('gifts.pending.byLink') : toFriend}
      meta={t('gifts.pending.meta', { kind, date: giftDayText(gift.createdAt, i18n.language) })}
      goneText={t('gifts.enter.error.taken')}
      takeLabel={t('gifts.pending.takeBack')}
      onTake={() => onTakeBack(gift.id)}
      onResend={isByLink(gift) ? () => onResend(gift) : undefined}
    />
  );
}
