import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts, trades } from '@/tokens/screens';
import { pendingVisibleRows } from '../gifts/giftWording';
import { useShareGift } from '../gifts/useShareGift';
import { PendingPlaceholders } from '../giving/PendingPlaceholders';
import { PendingRow, pendingRowSizes } from '../giving/PendingRow';
import { SetAsideList } from '../giving/SetAsideList';
import { LoadErrorPlate } from '../LoadErrorPlate';
import { SheetTitle } from '../SheetTitle';
import { useCloseThen } from '../useCloseThen';
import { ShelfRow } from './ShelfRow';
import {
  type ShelfRows,
  type ShelfSheetRow,
  type TradeShelfTarget,
  useShelfRows,
} from './useShelfRows';

type Props = {
  target: TradeShelfTarget | null;
  onClose: () => void;
};

/**
 * The player's spares on the trade shelf, of one creature or of all, with buttons to take them
 * back.
 */
export const TradeShelfSheet = ({ target, ...rest }: Props) =>
  target && (
    <TradeShelfBody key={`${target.cardId ?? 'all'} ${target.waiting}`} target={target} {...rest} />
  );

function TradeShelfBody({ target, onClose }: Props & { target: TradeShelfTarget }) {
  const { t } = useTranslation();
  const guard = useSheetScrollGuard();
  const { done, finish, onDismiss } = useCloseThen(onClose);
  const shelf = useShelfRows(target, finish);
  const { rows, known, failed, busy } = shelf;
  const scale = useFontScale();
  const sizes = pendingRowSizes(scale);
  const places = pendingVisibleRows(target.onShelf + target.waiting);
  const height = places * sizes.step - gifts.pending.rowGap;
  const { name } = target;
  const title = name === null ? t('trades.shelf.titleAll') : t('trades.shelf.titleGenus', { name });
  return (
    <SheetModal
      visible
      title={title}
      ownTitle
      logName="trade-shelf"
      scrollGuard={guard}
      locked={busy}
      done={done}
      onDismiss={onDismiss}
    >
      {() => (
        <>
          <SheetTitle>{title}</SheetTitle>
          {failed && <LoadErrorPlate height={height} onRetry={shelf.retry} />}
          {shelf.isEmpty && (
            <Text
              style={[styles.empty, { minHeight: emptyLines * lineHeight.body * scale }]}
              numberOfLines={emptyLines}
            >
              {t('trades.shelf.empty')}
            </Text>
          )}
          {!shelf.isEmpty && !failed && (
            <SetAsideList guard={guard} height={height}>
              {rows.map((row) => (
                <Row key={row.id} row={row} shelf={shelf} sizes={sizes} onLast={() => finish()} />
              ))}
              {!known && <PendingPlaceholders count={places} {...sizes} />}
            </SetAsideList>
          )}
          {target.onShelf >= 2 && (
            <KeyButton
              variant="secondary"
              label={t('trades.shelf.takeAll')}
              style={styles.all}
              disabled={!shelf.canTakeAll || (busy && !shelf.takingAll)}
              spinner={shelf.takingAll}
              onPress={shelf.takeAll}
            />
          )}
        </>
      )}
    </SheetModal>
  );
}

type RowProps = {
  row: ShelfSheetRow;
  shelf: ShelfRows;
  sizes: ReturnType<typeof pendingRowSizes>;
  onLast: () => void;
};

function Row({ row, shelf, sizes, onLast }: RowProps) {
  const share = useShareGift();
  const { id } = row;
  const leaving = shelf.leaving.has(id);
  const common = {
    topH: sizes.top,
    step: sizes.step,
    taking: shelf.taking === id,
    busy: shelf.busy,
    failed: shelf.noteId === id,
    leaving,
    last: leaving && shelf.rows.every((other) => shelf.leaving.has(other.id)),
    onGone: (gone: string, last: boolean) => (last ? onLast() : shelf.drop(gone)),
  };
  return row.item ? (
    <ShelfRow {...common} item={row.item} traded={shelf.tradedId === id} onTake={shelf.takeOff} />
  ) : (
    <PendingRow
      {...common}
      gift={row.gift}
      opened={shelf.opened.has(id)}
      onResend={share}
      onTakeBack={shelf.takeBack}
    />
  );
}

const { emptyLines, takeAllGap } = trades.shelf;

const styles = StyleSheet.create({
  empty: { ...type.body, color: colors.textBody },
  all: { marginTop: takeAllGap },
});
