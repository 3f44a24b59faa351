import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { radius, screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts, trades } from '@/tokens/screens';
import { pendingVisibleRows } from '../gifts/giftWording';
import { useShareGift } from '../gifts/sentGiftsQuery';
import { LoadErrorPlate } from '../LoadErrorPlate';
import { type TradeShelfTarget, useShelfRows } from '../trades/useShelfRows';
import { PendingRow, pendingRowSizes, ShelfRow } from './SetAsideRow';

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

type TradeShelfSheetProps = {
  target: TradeShelfTarget | null;
  onClose: () => void;
};

/** The player's spares on the trade shelf, with the waiting gifts of the same creature. */
export function TradeShelfSheet({ target, onClose }: TradeShelfSheetProps) {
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

type SetAsideSheetProps = {
  target: TradeShelfTarget;
  title: string;
  logName: string;
  /** Shown if there is nothing to take back. Without it, the sheet then closes. */
  emptyText?: string;
  onClose: () => void;
};

/** Spares that wait for other players, as gifts or on the trade shelf. Each can be taken back. */
function SetAsideSheet({ target, title, logName, emptyText, onClose }: SetAsideSheetProps) {
  const { t } = useTranslation();
  const guard = useSheetScrollGuard();
  const aside = useShelfRows(target, onClose);
  const share = useShareGift();
  const { phase, busy, takingAll, onGone } = aside;
  const scale = useFontScale();
  const sizes = pendingRowSizes(scale);
  const places = pendingVisibleRows(target.onShelf + target.waiting);
  const height = places * sizes.step - gifts.pending.rowGap;
  const isOver = phase === 'empty' && emptyText === undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when `isOver` changes
  useEffect(() => {
    if (isOver) aside.finish();
  }, [isOver]);
  return (
    <SheetModal {...aside.sheet} title={title} logName={logName} scrollGuard={guard}>
      {() => (
        <>
          {phase === 'failed' && <LoadErrorPlate height={height} onRetry={aside.retry} />}
          {phase === 'empty' && (
            <Text
              style={[styles.empty, { minHeight: emptyLines * lineHeight.body * scale }]}
              numberOfLines={emptyLines}
            >
              {emptyText}
            </Text>
          )}
          {(phase === 'rows' || phase === 'loading') && (
            <FadingScroll
              {...guard.scrollProps}
              nestedScrollEnabled
              ground={colors.surface}
              frameStyle={[styles.list, { height: height + 2 * shadowPx }]}
              contentContainerStyle={styles.rows}
            >
              {aside.rows.map(({ gift, item, ...state }) => {
                const row = { ...state, topH: sizes.top, step: sizes.step, busy, onGone };
                return item ? (
                  <ShelfRow key={row.id} {...row} item={item} onTake={aside.takeOff} />
                ) : (
                  <PendingRow
                    key={row.id}
                    {...row}
                    gift={gift}
                    onResend={share}
                    onTakeBack={aside.takeBack}
                  />
                );
              })}
              {phase === 'loading' &&
                Array.from({ length: places }, (_, place) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: placeholders never move
                  <View key={place} style={{ height: sizes.step }}>
                    <View style={[styles.placeholder, { height: sizes.height }]} />
                  </View>
                ))}
            </FadingScroll>
          )}
          {target.onShelf >= 2 && (
            <KeyButton
              variant="secondary"
              label={t('trades.shelf.takeAll')}
              style={styles.all}
              disabled={!aside.canTakeAll || (busy && !takingAll)}
              spinner={takingAll}
              onPress={aside.takeAll}
            />
          )}
        </>
      )}
    </SheetModal>
  );
}

const { emptyLines, takeAllGap } = trades.shelf;
/** How far the list extends above and below its rows, so that their shadows are not cut off. */
const shadowPx = space.md;

const styles = StyleSheet.create({
  empty: { ...type.body, color: colors.textBody },
  // As wide as the sheet, so that the rows' shadows are not cut off.
  list: { flexShrink: 1, marginHorizontal: -screenGutter, marginVertical: -shadowPx },
  rows: {
    paddingHorizontal: screenGutter,
    paddingVertical: shadowPx,
    marginBottom: -gifts.pending.rowGap,
  },
  placeholder: { borderRadius: radius.lg, backgroundColor: colors.surfaceMuted },
  all: { marginTop: takeAllGap },
});
