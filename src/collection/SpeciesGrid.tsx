import { memo, type ReactElement, useCallback } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import type { CardVM } from '@/card/cardVM';
import { CardPoster } from '@/cards/CardPoster';
import { posterHeight } from '@/cards/posterGeometry';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { screenGutter, space } from '@/tokens/layout';
import { gridColumns, gridGap, speciesTileWidth } from './speciesTile';

type Props = {
  /** Drawn in this order. */
  cards: readonly CardVM[];
  windowWidth: number;
  onPressCard: (cardId: string) => void;
  ListEmptyComponent?: ReactElement;
  ListHeaderComponent?: ReactElement;
  headerHeight?: number;
};

/** Creatures as posters, two in a row. */
export const SpeciesGrid = memo(function SpeciesGrid(props: Props) {
  const { cards, windowWidth, onPressCard, headerHeight = 0, ...parts } = props;
  const diag = useDeadDragDiag('collection-species');
  const width = speciesTileWidth(windowWidth);
  const pitch = posterHeight(width) + gridGap;
  const renderItem = useCallback(
    ({ item }: { item: CardVM }) => (
      <CollectionTile card={item} width={width} onPress={onPressCard} />
    ),
    [width, onPressCard],
  );
  return (
    <FlatList
      {...diag}
      {...parts}
      data={cards}
      numColumns={gridColumns}
      keyExtractor={({ cardKey }) => cardKey}
      renderItem={renderItem}
      getItemLayout={(_, row) => ({
        length: pitch,
        offset: headerHeight + pitch * row,
        index: row,
      })}
      initialNumToRender={4}
      // One row at a time, and often: no frame is late for it, and none comes too late.
      maxToRenderPerBatch={1}
      updateCellsBatchingPeriod={16}
      windowSize={7}
      showsVerticalScrollIndicator={false}
      columnWrapperStyle={[styles.row, { width: gridColumns * width + gridGap }]}
      contentContainerStyle={styles.content}
    />
  );
});

type TileProps = { card: CardVM; width: number; onPress: (cardId: string) => void };

const CollectionTile = memo(function CollectionTile({ card, width, onPress }: TileProps) {
  const { id, posterName, finish } = card;
  const press = useCallback(() => onPress(id), [onPress, id]);
  return (
    <CardPoster
      width={width}
      track="SPECIES"
      kind={card.kind}
      era={card.era}
      finish={finish.finish}
      seal={finish.seal !== null}
      name={card.name}
      subtitle={card.subtitle}
      latinName={posterName}
      nameIsLatin={card.nameIsLatin}
      silhouetteUrl={card.silhouetteUrl}
      copies={card.copies}
      age={card.age}
      studyStep={card.studyStep}
      onPress={press}
    />
  );
});

const styles = StyleSheet.create({
  // As wide as its posters: a last one that stands alone begins at the left, like all others.
  row: { alignSelf: 'center', gap: gridGap, marginBottom: gridGap },
  content: { flexGrow: 1, paddingHorizontal: screenGutter, paddingBottom: space.xxxl },
});
