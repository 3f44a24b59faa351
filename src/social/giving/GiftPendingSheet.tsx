import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { space } from '@/tokens/layout';
import { gifts } from '@/tokens/screens';
import { pendingVisibleRows } from '../gifts/giftWording';
import { useShareGift } from '../gifts/useShareGift';
import { LoadErrorPlate } from '../LoadErrorPlate';
import { SheetTitle } from '../SheetTitle';
import { useCloseThen } from '../useCloseThen';
import { PendingPlaceholders } from './PendingPlaceholders';
import { PendingRow, pendingRowSizes } from './PendingRow';
import { SetAsideList } from './SetAsideList';
import { usePendingRows } from './usePendingRows';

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
  const guard = useSheetScrollGuard();
  const { done, finish, onDismiss } = useCloseThen(onClose);
  const pending = usePendingRows(target);
  const { rows, phase, takingId, leaving } = pending;
  const share = useShareGift();
  const sizes = pendingRowSizes(useFontScale());
  const { rowGap } = gifts.pending;
  const places = pendingVisibleRows(target.waiting);
  const height = places * sizes.step - rowGap;

  const isOver = phase === 'none';
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when `isOver` changes
  useEffect(() => {
    if (isOver) finish();
  }, [isOver]);

  const title = t('gifts.pending.title', { name: target.name });
  return (
    <SheetModal
      visible
      title={title}
      ownTitle
      logName="gift-pending"
      scrollGuard={guard}
      locked={takingId !== null}
      done={done}
      onDismiss={onDismiss}
    >
      {() => (
        <>
          <SheetTitle gap={space.sm}>{title}</SheetTitle>
          {phase === 'failed' && <LoadErrorPlate height={height} onRetry={pending.retry} />}
          {phase !== 'failed' && (
            <SetAsideList guard={guard} height={height}>
              {rows.map((gift) => (
                <PendingRow
                  key={gift.id}
                  gift={gift}
                  topH={sizes.top}
                  step={sizes.step}
                  taking={takingId === gift.id}
                  busy={takingId !== null}
                  failed={pending.failedId === gift.id}
                  opened={pending.opened.has(gift.id)}
                  leaving={leaving.has(gift.id)}
                  last={leaving.has(gift.id) && rows.every(({ id }) => leaving.has(id))}
                  onResend={share}
                  onTakeBack={pending.takeBack}
                  onGone={(id, last) => (last ? finish() : pending.drop(id))}
                />
              ))}
              {phase === 'loading' && <PendingPlaceholders count={places} {...sizes} />}
            </SetAsideList>
          )}
        </>
      )}
    </SheetModal>
  );
}
