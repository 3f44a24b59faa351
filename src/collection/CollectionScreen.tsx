import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CardPoster } from '@/cards/CardPoster';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { posterHeight } from '@/cards/posterGeometry';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { Heading } from '@/foundation/ui/Heading';
import { Screen } from '@/foundation/ui/Screen';
import { Status } from '@/foundation/ui/Status';
import { Text } from '@/foundation/ui/Text';
import { screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { albumScreen, findScreen } from '@/tokens/screens';
import { type AlbumPoster, albumPosters } from './albumPosters';
import { useCollection } from './collectionQuery';
import { EmptyAlbum } from './EmptyAlbum';

const columns = 2;
const loadingPosters = ['1', '2', '3', '4', '5', '6'];

/** The album tab: the player's cards as posters. */
export function CollectionScreen() {
  const { t, i18n } = useTranslation();
  const insets = useSafeAreaInsets();
  const width = usePosterWidth();
  const { data, isError, refetch } = useCollection();
  const posters = useMemo(
    () => data && albumPosters(t, data, i18n.language, width),
    [t, i18n.language, data, width],
  );

  return (
    <Screen style={{ paddingTop: insets.top + albumScreen.head.top }}>
      <View style={styles.head}>
        <Heading style={styles.title} maxFontScale={1} numberOfLines={1}>
          {t('album.title')}
        </Heading>
        {data && data.totals.cards > 0 && (
          <Text
            style={styles.total}
            aria-label={t('collection.totalA11y', { count: data.totals.cards })}
          >
            {data.totals.cards}
          </Text>
        )}
      </View>
      {posters ? (
        <PosterGrid posters={posters} width={width} />
      ) : isError ? (
        <Status
          kind="failed"
          text={t('collection.loadError')}
          retryLabel={t('collection.retry')}
          onRetry={() => void refetch()}
        />
      ) : (
        <Status kind="loading" text={t('collection.loading')} style={styles.loading}>
          {loadingPosters.map((each) => (
            <CardPosterSkeleton key={each} width={width} />
          ))}
        </Status>
      )}
    </Screen>
  );
}

/** Two posters side by side, on a wide window no larger than on a find. */
function usePosterWidth(): number {
  const free = useWindowDimensions().width - 2 * screenGutter - (columns - 1) * space.md;
  return Math.min(findScreen.posterMax, Math.floor(free / columns));
}

function PosterGrid({ posters, width }: { posters: AlbumPoster[]; width: number }) {
  const diag = useDeadDragDiag('collection-species');
  const row = posterHeight(width) + space.md;
  return (
    <FlatList
      {...diag}
      data={posters}
      numColumns={columns}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <CardPoster width={width} {...item.poster} />}
      getItemLayout={(_, index) => ({ length: row, offset: row * index, index })}
      initialNumToRender={4}
      maxToRenderPerBatch={2}
      windowSize={7}
      showsVerticalScrollIndicator={false}
      columnWrapperStyle={[styles.row, { width: columns * width + (columns - 1) * space.md }]}
      contentContainerStyle={styles.content}
      ListEmptyComponent={<EmptyAlbum posterWidth={width} />}
    />
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: albumScreen.head.height,
    paddingHorizontal: screenGutter,
  },
  title: { ...type.display, color: colors.text },
  total: { ...type.counter, color: colors.text },
  // As wide as its posters: a last one that stands alone begins at the left, like all others.
  row: { alignSelf: 'center', gap: space.md, marginBottom: space.md },
  content: { flexGrow: 1, paddingHorizontal: screenGutter, paddingBottom: space.lg },
  loading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: space.md,
    paddingHorizontal: screenGutter,
  },
});
