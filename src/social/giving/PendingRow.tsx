import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { SentGift } from '@/contract/gifts';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { albumRowCover, keySlotSm, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { giftDayText, giftKindKey } from '../gifts/giftWording';
import { type SetAside, SetAsideRow } from './SetAsideRow';
import { keyPairGap, keyPairPadX, useKeyPairFit } from './useKeyPairFit';

/** Sizes of a row of set-aside spares at a font scale. */
export function pendingRowSizes(scale: number) {
  const top = Math.max(
    albumRowCover,
    (lineHeight.bodyStrong + lineHeight.caption) * scale + space.xs,
  );
  const height = 2 * space.md + top + space.sm + keySlotSm;
  return { top, height, step: height + gifts.pending.rowGap };
}

type Props = SetAside & {
  gift: SentGift;
  /** A friend has just opened it. */
  opened: boolean;
  onResend: (gift: SentGift) => void;
  onTakeBack: (id: string) => void;
};

const isByLink = ({ way, link }: SentGift) => (way ? way === 'link' : link !== null);

/** An unopened gift: how it was sent, and buttons to send it again or take it back. */
export const PendingRow = memo(function PendingRow(props: Props) {
  const { gift, taking, busy, failed, opened, leaving } = props;
  const { t, i18n } = useTranslation();
  const byLink = isByLink(gift);
  const name = gift.to?.name;
  const toFriend = name ? t('gifts.pending.toFriend', { name }) : t('gifts.pending.toFriendNoName');
  const kind = t(`gifts.pending.kind.${giftKindKey(gift.kind)}`);
  return (
    <SetAsideRow
      {...props}
      id={gift.id}
      genus={gift.genus}
      title={byLink ? t('gifts.pending.byLink') : toFriend}
      meta={t('gifts.pending.meta', { kind, date: giftDayText(gift.createdAt, i18n.language) })}
      news={opened ? t('gifts.enter.error.taken') : failed ? t('gifts.pending.offline') : null}
    >
      <PendingKeys {...props} byLink={byLink} busy={busy || leaving} taking={taking} />
    </SetAsideRow>
  );
});

type KeysProps = Pick<Props, 'gift' | 'taking' | 'busy' | 'onResend' | 'onTakeBack'> & {
  byLink: boolean;
};

function PendingKeys({ gift, byLink, taking, busy, onResend, onTakeBack }: KeysProps) {
  const { t } = useTranslation();
  const [resend, takeBack] = [t('gifts.pending.resend'), t('gifts.pending.takeBack')];
  const pair = useKeyPairFit(resend, takeBack);
  const key = {
    variant: 'secondary',
    labelStyle: pair.style,
    maxFontScale: 1,
    padX: keyPairPadX,
  } as const;
  return (
    <View {...pair.row} style={styles.keys}>
      <View style={styles.half}>
        {byLink && (
          <KeyButton
            {...key}
            label={resend}
            icon={pair.icons.a ? 'share-social' : undefined}
            disabled={busy}
            onPress={() => onResend(gift)}
          />
        )}
      </View>
      <View style={styles.half}>
        <KeyButton
          {...key}
          label={takeBack}
          icon={pair.icons.b ? 'arrow-undo-outline' : undefined}
          disabled={busy && !taking}
          spinner={taking}
          onPress={() => onTakeBack(gift.id)}
        />
      </View>
      {pair.measure}
    </View>
  );
}

const styles = StyleSheet.create({
  keys: { flexDirection: 'row', gap: keyPairGap },
  half: { flex: 1 },
});
