import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { type PlaceVM, sortPlaces, toPlaceVM } from '@/cardScreen/placeVM';
import type { CollectionTrack } from '@/contract/album';
import { stackedRows } from '@/foundation/rowWindow';
import { albumScreen } from '@/tokens/screens';
import { BranchList } from '../branch/BranchList';
import { PlaceRow } from './PlaceRow';
import { dayText, placeRowOf } from './placeRowContent';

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

const { row } = albumScreen;
const pitch = row.height + row.listGap;
const none: readonly PlaceVM[] = [];

const keyOf = ({ cardKey }: PlaceVM) => cardKey;

function PlaceList({ cards, count, onPressCard, ...load }: PlaceListProps) {
  const { t, i18n } = useTranslation();
  const { language } = i18n;
  const places = useMemo(() => stackedRows((cards ?? none).map(() => pitch)), [cards]);
  const drawRow = useCallback(
    (place: PlaceVM) => (
      <PlaceRow cardId={place.id} onPress={onPressCard} {...placeRowOf(t, place, language)} />
    ),
    [t, language, onPressCard],
  );
  const latest = cards?.[0];

  return (
    <BranchList
      {...load}
      logName="collection-places"
      items={cards ?? none}
      keyOf={keyOf}
      places={places}
      drawRow={drawRow}
      first={12}
      cover={
        cards && {
          kind: 'ready',
          title: t('collection.place.coverTitle'),
          subline: latest
            ? t('collection.place.coverLast', { date: dayText(t, latest.firstFoundAt, language) })
            : t('collection.place.coverNone'),
          value: String(count),
          unit: t('collection.place.countUnit', { count }),
          a11y: t('collection.place.coverA11y', { count }),
        }
      }
      emptyText={t('collection.place.empty')}
      rowHeight={row.height}
    />
  );
}
