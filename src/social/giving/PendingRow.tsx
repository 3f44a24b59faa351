import { Fragment, memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { SentGift } from '@/contract/gifts';
import { useSaid } from '@/foundation/say';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { MeasuredCopy } from '@/foundation/ui/MeasuredCopy';
import { silent } from '@/foundation/ui/silent';
import { albumRowCover, fit, keySlotSm, radius, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { giftDayText, giftKindKey } from '../gifts/giftWording';
import { LeavingRow } from '../LeavingRow';
import { keyPairGap, keyPairPadX, useKeyPairFit } from './useKeyPairFit';

const { maxFontScale } = gifts;

/** What rows of set-aside spares measure at a font scale. */
export function pendingRowSizes(scale: number) {
  const top = Math.max(
    albumRowCover,
    (lineHeight.bodyStrong + lineHeight.caption) * scale + space.xs,
  );
  const height = 2 * space.md + top + space.sm + keySlotSm;
  return { top, height, step: height + gifts.pending.rowGap };
}

type Props = {
  gift: SentGift;
  /** Of the line over the keys. */
  topH: number;
  /** From row to row. */
  step: number;
  /** It is being taken back. */
  taking: boolean;
  /** Some gift is. */
  busy: boolean;
  /** Taking it back has failed for want of a connection. */
  failed: boolean;
  leaving: boolean;
  /** It leaves, and no other row stays. */
  last: boolean;
  onResend: (gift: SentGift) => void;
  onTakeBack: (id: string) => void;
  onGone: (id: string, last: boolean) => void;
};

const isByLink = ({ way, link }: SentGift) => (way ? way === 'link' : link !== null);

/** A gift that still waits: how it was sent, and the keys to send it again and to take it back. */
export const PendingRow = memo(function PendingRow(props: Props) {
  const { gift, topH, step, taking, busy, failed, leaving, last, onGone } = props;
  const { t, i18n } = useTranslation();
  const byLink = isByLink(gift);
  const offline = t('gifts.pending.offline');
  useSaid(failed ? offline : null);
  const name = gift.to?.name;
  const toFriend = name ? t('gifts.pending.toFriend', { name }) : t('gifts.pending.toFriendNoName');
  const way = byLink ? t('gifts.pending.byLink') : toFriend;
  const kind = t(`gifts.pending.kind.${giftKindKey(gift.kind)}`);
  const meta = t('gifts.pending.meta', { kind, date: giftDayText(gift.createdAt, i18n.language) });
  return (
    <LeavingRow
      leaving={leaving}
      // The last one leaves nothing to close up: the sheet goes with it.
      height={last ? undefined : step}
      onGone={() => onGone(gift.id, last)}
    >
      <View style={styles.card}>
        <View accessible role="img" aria-label={`${way}, ${meta}`} style={{ height: topH }}>
          <View style={styles.top} {...silent}>
            <GiftGenusFigure genus={gift.genus} />
            <View style={styles.words}>
              <Line style={styles.way}>{way}</Line>
              <Line style={[styles.meta, failed && styles.failed]}>{failed ? offline : meta}</Line>
            </View>
          </View>
        </View>
        <PendingKeys {...props} byLink={byLink} busy={busy || leaving} taking={taking} />
      </View>
    </LeavingRow>
  );
});

const Line = ({ style, children }: { style: object; children: string }) => (
  <FitText style={style} minScale={fit.minScale.text} maxFontScale={maxFontScale}>
    {children}
  </FitText>
);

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
    <View style={styles.keys} onLayout={pair.onRow}>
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
      {pair.measuring && (
        // Copies of another size are others: one that turns out as wide as the last would not tell.
        <Fragment key={pair.style.fontSize}>
          <MeasuredCopy style={pair.style} onLayout={pair.onA}>
            {resend}
          </MeasuredCopy>
          <MeasuredCopy style={pair.style} onLayout={pair.onB}>
            {takeBack}
          </MeasuredCopy>
        </Fragment>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    padding: space.md,
    gap: space.sm,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  top: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.md },
  words: { flex: 1, gap: space.xs },
  way: { ...type.bodyStrong, color: colors.text },
  meta: { ...type.caption, color: colors.textMuted },
  failed: { color: colors.textBody },
  keys: { flexDirection: 'row', gap: keyPairGap },
  half: { flex: 1 },
});
