import { useMemo } from 'react';
import { sortPlaces, toPlaceVM } from '@/card/placeVM';
import type { CollectionTrack } from '@/contract/album';
import { PlaceList } from './PlaceList';

type Props = {
  /** Null until the collection has loaded. */
  summary: CollectionTrack | null;
  failed: boolean;
  onRetry: () => void;
  onPressCard: (cardId: string) => void;
};

export function PlacesTrack({ summary, ...props }: Props) {
  const places = useMemo(
    () =>
      summary && sortPlaces(summary.items.filter(({ track }) => track === 'PLACE').map(toPlaceVM)),
    [summary],
  );
  return <PlaceList {...props} cards={places} count={summary?.cards ?? 0} />;
}
