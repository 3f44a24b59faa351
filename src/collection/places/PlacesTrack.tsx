import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { type PlaceVM, sortPlaces, toPlaceVM } from '@/card/placeVM';
import type { CollectionTrack } from '@/contract/album';
import { stackedRows } from '@/foundation/rowWindow';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { LongList } from '@/foundation/ui/LongList';
import type { Translate } from '@/i18n/translate';
import { screenGutter } from '@/tokens/layout';
import { albumScreen, chipRowSlotHeight } from '@/tokens/screens';
import { BranchCover, type BranchCoverState } from '../branch/BranchCover';
import { BranchNote, BranchRetry, BranchSkeleton } from '../branch/BranchStatus';
import { PlaceRow } from './PlaceRow';
import { dayText, placeRowOf } from './placeRow';

type Props = Omit<PlaceListProps, 'cards' | 'count'> & {
  /** Null until the collection has loaded. */
  summary: CollectionTrack | null;
};

export function PlacesTrack({ summary, ...props }: Props) {
  const places = useMemo(
    () =>
      summary && sortPlaces(summary.items.filter(({ track }) => track === 'PLACE').map(toPlaceVM)),
    [summary],
  );
  return <PlaceList {...props} cards={places} count={summary?.cards ?? 0} />;
}

type PlaceListProps = {
  /** Newest first. Null until loaded. */
  cards: readonly PlaceVM[] | null;
  count: number;
  failed: boolean;
  onRetry: () => void;
  onPressCard: (cardId: string) => void;
};

const { row, bodyTop, cover: coverSize } = albumScreen;
const headHeight = bodyTop + coverSize.height + chipRowSlotHeight;
const pitch = row.height + row.listGap;

const keyOf = ({ cardKey }: PlaceVM) => cardKey;

function PlaceList({ cards, count, failed, onRetry, onPressCard }: PlaceListProps) {
  const { t, i18n } = useTranslation();
  const { language } = i18n;
  const diag = useDeadDragDiag('collection-places');
  const cover = useMemo(
    () => coverOf(t, { cards, count, failed, language }),
    [t, cards, count, failed, language],
  );
  const places = useMemo(() => stackedRows((cards ?? none).map(() => pitch)), [cards]);
  const drawRow = useCallback(
    (place: PlaceVM) => (
      <PlaceRow cardId={place.id} onPress={onPressCard} {...placeRowOf(t, place, language)} />
    ),
    [t, language, onPressCard],
  );

  return (
    <LongList
      fades
      {...diag}
      items={cards ?? none}
      keyOf={keyOf}
      places={places}
      drawRow={drawRow}
      first={12}
      head={
        <View style={styles.head}>
          <BranchCover state={cover} />
        </View>
      }
      empty={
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

function coverOf(
  t: Translate,
  {
    cards,
    count,
    failed,
    language,
  }: Pick<PlaceListProps, 'cards' | 'count' | 'failed'> & { language: string },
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
});
