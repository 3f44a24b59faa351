import { memo, useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, View } from 'react-native';
import type { PlaceVM } from '@/card/placeVM';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import type { Translate } from '@/i18n/translate';
import { screenGutter } from '@/tokens/layout';
import { albumScreen, chipRowSlotHeight } from '@/tokens/screens';
import { BranchCover, type BranchCoverState } from '../branch/BranchCover';
import { BranchNote, BranchRetry, BranchSkeleton } from '../branch/BranchStatus';
import { PlaceRow } from './PlaceRow';
import { dayText, placeRowOf } from './placeRow';

type Props = {
  /** The newest first; null while they are not known. */
  cards: readonly PlaceVM[] | null;
  count: number;
  failed: boolean;
  onRetry: () => void;
  onPressCard: (cardId: string) => void;
};

const { row, bodyTop, cover: coverSize } = albumScreen;
const headHeight = bodyTop + coverSize.height + chipRowSlotHeight;
const pitch = row.height + row.listGap;

const layoutOf = (_: unknown, index: number) => ({
  length: pitch,
  offset: headHeight + pitch * index,
  index,
});

/** The player's diary of places. */
export function PlaceList({ cards, count, failed, onRetry, onPressCard }: Props) {
  const { t, i18n } = useTranslation();
  const { language } = i18n;
  const diag = useDeadDragDiag('collection-places');
  const cover = useMemo(
    () => coverOf(t, { cards, count, failed, language }),
    [t, cards, count, failed, language],
  );
  const renderItem = useCallback(
    ({ item }: { item: PlaceVM }) => (
      <PlaceEntry place={item} t={t} language={language} onPress={onPressCard} />
    ),
    [t, language, onPressCard],
  );

  return (
    <FlatList
      {...diag}
      data={cards ?? none}
      keyExtractor={({ cardKey }) => cardKey}
      renderItem={renderItem}
      getItemLayout={layoutOf}
      initialNumToRender={12}
      // Few rows at a time, and often: no frame is late for them, and none comes too late.
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={16}
      windowSize={7}
      showsVerticalScrollIndicator={false}
      ListHeaderComponent={
        <View style={styles.head}>
          <BranchCover state={cover} />
        </View>
      }
      ListEmptyComponent={
        cards ? (
          <BranchNote text={t('collection.place.empty')} />
        ) : failed ? (
          <BranchRetry
            label={t('collection.retry')}
            said={t('collection.loadError')}
            onRetry={onRetry}
          />
        ) : (
          <BranchSkeleton rowHeight={row.height} />
        )
      }
      contentContainerStyle={styles.content}
    />
  );
}

const none: readonly PlaceVM[] = [];

type EntryProps = {
  place: PlaceVM;
  t: Translate;
  language: string;
  onPress: (cardId: string) => void;
};

/** The list asks for all its rows whenever one is added: only the new one is put into words. */
const PlaceEntry = memo(function PlaceEntry({ place, t, language, onPress }: EntryProps) {
  return (
    <View style={styles.entry}>
      <PlaceRow cardId={place.id} onPress={onPress} {...placeRowOf(t, place, language)} />
    </View>
  );
});

function coverOf(
  t: Translate,
  {
    cards,
    count,
    failed,
    language,
  }: Pick<Props, 'cards' | 'count' | 'failed'> & { language: string },
): BranchCoverState {
  if (!cards) {
    return failed ? { kind: 'error', message: t('collection.loadError') } : { kind: 'loading' };
  }
  const [latest] = cards;
  return {
    kind: 'ready',
    title: t('collection.place.coverTitle'),
    subline: latest
      ? t('collection.place.coverLast', { date: dayText(t, latest.firstFoundAt, language) })
      : t('collection.place.coverNone'),
    value: String(count),
    unit: t('collection.place.countUnit', { count }),
    a11y: t('collection.place.coverA11y', { count }),
  };
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: screenGutter, paddingBottom: screenGutter },
  head: { height: headHeight, paddingTop: bodyTop },
  entry: { marginBottom: row.listGap },
});
