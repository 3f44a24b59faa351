import { memo, type ReactNode, useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { CardVM } from '@/cardScreen/cardVM';
import { resolveAssetUrl } from '@/cards/assetUrls';
import { CardPoster } from '@/cards/CardPoster';
import { posterHeight } from '@/cards/posterGeometry';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import type { RowPlace } from '@/foundation/rowWindow';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { LongList } from '@/foundation/ui/LongList';
import { screenGutter, space } from '@/tokens/layout';
import { gridColumns, gridGap, speciesTileWidth } from './speciesTile';

type Props = {
  /** Already sorted. */
  cards: readonly CardVM[];
  windowWidth: number;
  onPressCard: (cardId: string) => void;
  head?: ReactNode;
  empty?: ReactNode;
};

export const SpeciesGrid = memo(function SpeciesGrid(props: Props) {
  const { cards, windowWidth, onPressCard, head, empty } = props;
  const diag = useDeadDragDiag('collection-species');
  const width = speciesTileWidth(windowWidth);
  const places = useMemo(
    () => cards.map((_, index) => gridPlace(index, width, windowWidth)),
    [cards, width, windowWidth],
  );
  const drawRow = useCallback(
    (card: CardVM) => <CollectionTile card={card} width={width} onPress={onPressCard} />,
    [width, onPressCard],
  );
  return (
    <LongList
      {...diag}
      items={cards}
      keyOf={keyOf}
      places={places}
      drawRow={drawRow}
      first={4}
      onNear={fetchFigures}
      head={head}
      empty={empty}
      contentContainerStyle={styles.content}
    />
  );
});

const keyOf = ({ cardKey }: CardVM) => cardKey;

const fetchFigures = (cards: readonly CardVM[]) =>
  fetchPicturesAhead(cards.map(({ silhouetteUrl }) => resolveAssetUrl(silhouetteUrl)));

/** Centred in a wide window. A single poster in the last row is aligned left. */
function gridPlace(index: number, width: number, windowWidth: number): RowPlace {
  const step = width + gridGap;
  const free = windowWidth - 2 * screenGutter - (gridColumns * step - gridGap);
  const height = posterHeight(width) + gridGap;
  return {
    top: Math.floor(index / gridColumns) * height,
    height,
    left: free / 2 + (index % gridColumns) * step,
  };
}

type TileProps = { card: CardVM; width: number; onPress: (cardId: string) => void };

const CollectionTile = memo(function CollectionTile({ card, width, onPress }: TileProps) {
  const { id, posterName, finish } = card;
  const press = useCallback(() => onPress(id), [onPress, id]);
  return (
    <CardPoster
      {...card}
      width={width}
      finish={finish.finish}
      seal={finish.seal !== null}
      latinName={posterName}
      onPress={press}
    />
  );
});

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: screenGutter, paddingBottom: space.xxxl },
});
