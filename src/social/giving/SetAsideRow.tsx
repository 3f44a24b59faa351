import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { GiftGenus, SentGift } from '@/contract/gifts';
import type { TradeShelfItem } from '@/contract/trades';
import { useAnnouncement } from '@/foundation/announce';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { albumRowCover, keySlotSm, radius, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { gifts, trades } from '@/tokens/screens';
import { giftDayText, giftKindKey } from '../gifts/giftWording';
import { LeavingRow } from '../LeavingRow';
import { keyPairGap, keyPairPadX, useKeyPairFit } from './useKeyPairFit';

/** Sizes of a row at a font scale. */
export function pendingRowSizes(scale: number) {
  const top = Math.max(
    albumRowCover,
    (lineHeight.bodyStrong + lineHeight.caption) * scale + space.xs,
  );
  const height = 2 * space.md + top + space.sm + keySlotSm;
  return { top, height, step: height + gifts.pending.rowGap };
}

/** Layout of a row, and the state of taking its spare back. */
type SetAside = {
  /** Height of the line above the buttons. */
  topH: number;
  /** Distance from one row to the next. */
  step: number;
  /** This spare is being taken back. */
  taking: boolean;
  /** Any spare is being taken back. */
  busy: boolean;
  /** Taking it back failed because there is no connection. */
  failed: boolean;
  /** Another player has just received it. */
  gone: boolean;
  leaving: boolean;
  /** This row is being removed, and then the sheet closes. */
  last: boolean;
  onGone: (id: string, last: boolean) => void;
};

type Props = SetAside & {
  id: string;
  genus: Pick<GiftGenus, 'name' | 'figure' | 'age'>;
  title: string;
  meta: string;
  /** Replaces `meta` if another player has received the spare. */
  goneText: string;
  takeLabel: string;
  onTake: () => void;
  /** Label beside `takeLabel`. All gifts have it, so that their buttons have the same font size. */
  resend?: string;
  /** Missing if there is no link to send again. */
  onResend?: () => void;
};

/** A spare set aside for another player: its creature, how it was set aside, and its buttons. */
function SetAsideRow(props: Props) {
  const { id, genus, title, meta, goneText, topH, step, leaving, last, onGone } = props;
  const { t } = useTranslation();
  const offline = props.failed ? t('gifts.pending.offline') : null;
  const news = props.gone ? goneText : offline;
  useAnnouncement(news);
  return (
    <LeavingRow
      leaving={leaving}
      // After the last row, the whole sheet closes, so the gap does not need to shrink.
      height={last ? undefined : step}
      readMs={news === null ? 0 : trades.shelf.tradedMs}
      onGone={() => onGone(id, last)}
    >
      <View style={styles.card}>
        <View accessible role="img" aria-label={`${title}, ${meta}`} style={{ height: topH }}>
          <View style={styles.top} aria-hidden>
            <GiftGenusFigure genus={genus} />
            <View style={styles.words}>
              <FitText style={styles.title}>{title}</FitText>
              <FitText style={[styles.meta, news !== null && styles.news]}>{news ?? meta}</FitText>
            </View>
          </View>
        </View>
        <Keys {...props} />
      </View>
    </LeavingRow>
  );
}

function Keys({ taking, leaving, gone, busy, takeLabel, onTake, resend = '', onResend }: Props) {
  const pair = useKeyPairFit(resend, takeLabel);
  const scale = useFontScale();
  const isPair = resend !== '';
  const blocked = busy || leaving || gone;
  const key = {
    variant: 'secondary',
    padX: keyPairPadX,
    ...(isPair && { labelStyle: pair.style, maxFontScale: 1 }),
  } as const;
  // A single button shrinks its label instead of losing its icon, except at a large font scale.
  const hasTakeIcon = isPair ? pair.icons.b : scale <= 1;
  return (
    <View {...pair.row} style={styles.keys}>
      <View style={styles.half}>
        {onResend && (
          <KeyButton
            {...key}
            label={resend}
            icon={pair.icons.a ? 'share-social' : undefined}
            disabled={blocked}
            onPress={onResend}
          />
        )}
      </View>
      <View style={styles.half}>
        <KeyButton
          {...key}
          label={takeLabel}
          icon={hasTakeIcon ? 'arrow-undo-outline' : undefined}
          disabled={blocked && !taking}
          spinner={taking}
          onPress={onTake}
        />
      </View>
      {pair.measure}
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
  title: { ...type.bodyStrong, color: colors.text },
  meta: { ...type.caption, color: colors.textMuted },
  news: { color: colors.textBody },
  keys: { flexDirection: 'row', gap: keyPairGap },
  half: { flex: 1 },
});

type PendingRowProps = SetAside & {
  gift: SentGift;
  onResend: (gift: SentGift) => void;
  onTakeBack: (id: string) => void;
};

const isByLink = ({ way, link }: SentGift) => (way ? way === 'link' : link !== null);

/** An unopened gift: how it was sent, and buttons to send it again or take it back. */
export function PendingRow({ gift, onResend, onTakeBack, ...row }: PendingRowProps) {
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
      resend={t('gifts.pending.resend')}
      onResend={isByLink(gift) ? () => onResend(gift) : undefined}
    />
  );
}

type ShelfRowProps = SetAside & { item: TradeShelfItem; onTake: (sampleId: string) => void };

/** A spare on the player's shelf, with a button to take it back. */
export function ShelfRow({ item, onTake, ...row }: ShelfRowProps) {
  const { t, i18n } = useTranslation();
  const { genus, sampleId } = item;
  const meta = t('trades.shelf.meta', {
    kind: t(`gifts.pending.kind.${giftKindKey(item.kind)}`),
    finish: t(`cardRarity.${item.finish}`).toLocaleLowerCase(i18n.language),
    date: giftDayText(item.shelvedAt, i18n.language, 'short'),
  });
  return (
    <SetAsideRow
      {...row}
      id={sampleId}
      genus={genus}
      title={genus.name}
      meta={meta}
      goneText={t('trades.shelf.gone')}
      takeLabel={t('trades.shelf.take')}
      onTake={() => onTake(sampleId)}
    />
  );
}
