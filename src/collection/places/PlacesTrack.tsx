import { useMemo } from 'react';
import { sortPlaces, toPlaceVM } from '@/card/placeVM';
import type { CollectionTrack } from '@/contract/album';
import { PlaceList } from './PlaceList';

type Props = {
  /** Null while the collection is not known. */
  summary: CollectionTrack | null;
  failed: boolean;
  onRetry: () => void;
  onPressCard: (cardId: string) => void;
};

/** The places of the collection. */
export function PlacesTrack({ summary, ...props }: Props) {
  const places = useMemo(
    () =>
      summary && sortPlaces(summary.items.filter(({ track }) => track === 'PLACE').map(toPlaceVM)),
    [summary],
  );
  return <PlaceList {...props} cards={places} count={summary?.cards ?? 0} />;
}
