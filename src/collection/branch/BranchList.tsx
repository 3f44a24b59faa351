import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { BranchCover, type BranchCoverState } from '@/foundation/ui/BranchCover';
import { LongList } from '@/foundation/ui/LongList';
import { screenGutter } from '@/tokens/layout';
import { albumScreen, chipRowSlotHeight } from '@/tokens/screens';
import { BranchNote, BranchRetry, BranchSkeleton } from './BranchStatus';

type Props<Item> = ComponentProps<typeof LongList<Item>> & {
  /** Names the list in the walk log. */
  logName: string;
  /** Null until the collection has loaded. */
  cover: Extract<BranchCoverState, { kind: 'ready' }> | null;
  failed: boolean;
  onRetry: () => void;
  /** Shown between the cover and the first row. */
  chips?: ReactNode;
  emptyText: string;
  /** Height of the placeholder rows. */
  rowHeight: number;
};

/** A track of the collection: its cover and its rows, or why there are none. */
export function BranchList<Item>(props: Props<Item>) {
  const { logName, cover, failed, onRetry, chips, emptyText, rowHeight, head, ...list } = props;
  const { t } = useTranslation();
  const diag = useDeadDragDiag(logName);
  const message = t('collection.loadError');
  const pending: BranchCoverState = failed ? { kind: 'error', message } : { kind: 'loading' };
  return (
    <LongList
      {...diag}
      {...list}
      head={
        <>
          <View style={styles.head}>
            <BranchCover state={cover ?? pending} />
            {chips}
          </View>
          {head}
        </>
      }
      empty={
        cover ? (
          <BranchNote text={emptyText} />
        ) : failed ? (
          <BranchRetry label={t('collection.retry')} said={message} onRetry={onRetry} />
        ) : (
          <BranchSkeleton rowHeight={rowHeight} />
        )
      }
      contentContainerStyle={styles.content}
    />
  );
}

const { bodyTop, cover } = albumScreen;

const styles = StyleSheet.create({
  content: { paddingHorizontal: screenGutter, paddingBottom: screenGutter },
  head: { height: bodyTop + cover.height + chipRowSlotHeight, paddingTop: bodyTop },
});
