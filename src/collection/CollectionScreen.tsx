import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BadgesScreen } from '@/badges/BadgesScreen';
import {
  type CardVM,
  filterByKind,
  type KindFilter,
  type SpeciesSort,
  sortCards,
  toCardVM,
} from '@/cardScreen/cardVM';
import { emptyTrack } from '@/cardScreen/emptyTrack';
import { labelTrack } from '@/cards/cardLabels';
import type { CollectionAnswer, CollectionTrack } from '@/contract/album';
import type { Track } from '@/contract/card';
import { Screen } from '@/foundation/ui/Screen';
import { cardAsSeen } from '@/study/unseenStones';
import { useUnseenStudies } from '@/study/unseenStore';
import { albumScreen } from '@/tokens/screens';
import { type AlbumSubview, AlbumTrack } from './AlbumTrack';
import { albumScreenModel } from './album/albumModel';
import { AssembliesEntryRow } from './assemblies/AssembliesEntryRow';
import { useAssemblies } from './assemblies/assembliesQuery';
import { assembliesCount } from './assemblies/assemblyRules';
import { CollectionHead } from './CollectionHead';
import { EmptyAlbum } from './EmptyAlbum';
import { RocksTrack } from './eras/RocksTrack';
import { FilterBar } from './FilterBar';
import { PlacesTrack } from './places/PlacesTrack';
import { SortSheet } from './SortSheet';
import { SpeciesGrid } from './SpeciesGrid';
import { gridGap, speciesTileWidth } from './speciesTile';
import { TrackSwitch } from './TrackSwitch';
import { useCollection } from './useCollection';
import { useCollectionActions } from './useCollectionActions';
import { COLLECTION_TRACKS, type CollectionTrackName, useTrack } from './useTrack';

const current: AlbumSubview = { kind: 'current' };

/** A track that the response does not contain is empty. */
const useTrackIn = (answer: CollectionAnswer | null, track: Track) =>
  useMemo(
    () => answer && (answer.tracks.find((each) => each.track === track) ?? emptyTrack(track)),
    [answer, track],
  );

/** The album tab: the player's whole collection, divided into tracks. */
export function CollectionScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const { openCard, openAssemblies } = useCollectionActions();
  const assemblies = assembliesCount(useAssemblies().data);
  const { data, isError, refetch } = useCollection();
  const answer = data ?? null;
  const load = { failed: !answer && isError, onRetry: () => void refetch() };

  const [track, setTrack] = useTrack();
  const [subview, setSubview] = useState(current);
  const [hideEmpty, setHideEmpty] = useState(false);
  const [filter, setFilter] = useState<KindFilter>('ALL');
  const [sort, setSort] = useState<SpeciesSort>('DEFAULT');
  const [isSorting, setIsSorting] = useState(false);

  const model = useMemo(() => albumScreenModel(answer?.albums), [answer?.albums]);
  const hasAlbums = track === 'SPECIES' && (!answer || model !== null);
  const other =
    subview.kind === 'other' ? model?.others.find(({ key }) => key === subview.key) : null;
  const isOpen = hasAlbums && (subview.kind === 'early' || Boolean(other));
  const close = () => setSubview(current);

  const isGrid = track === 'SPECIES' && !hasAlbums;
  const summary = useTrackIn(answer, track === 'BADGES' ? 'SPECIES' : track);
  // Only the grid and the early finds show posters.
  const cards = useCreatures(isGrid || subview.kind === 'early' ? summary : null);
  const hasFilters = isGrid && cards.length > 0;
  const shown = useShownCards(cards, hasFilters ? filter : 'ALL', sort);
  const total = answer?.totals.cards ?? cards.length;

  const chooseTrack = (next: CollectionTrackName) => {
    setTrack(next);
    close();
  };

  return (
    <Screen style={{ paddingTop: insets.top + albumScreen.head.top }}>
      <CollectionHead
        title={t('album.title')}
        onClose={isOpen ? close : null}
        closeLabel={t('common.close')}
        total={isGrid ? { value: total, a11y: t('collection.totalA11y', { count: total }) } : null}
        filtered={
          hasFilters && filter !== 'ALL' ? t('collection.filtered', { count: shown.length }) : null
        }
      />
      <TrackSwitch
        tracks={COLLECTION_TRACKS}
        value={track}
        onChange={chooseTrack}
        label={(each) => (each === 'BADGES' ? t('badges.entryCollection') : labelTrack(t, each))}
      />
      {hasFilters && (
        <FilterBar filter={filter} onFilter={setFilter} onSort={() => setIsSorting(true)} />
      )}
      {hasAlbums && (
        <AlbumTrack
          {...load}
          model={model}
          subview={subview.kind}
          other={other ?? null}
          cards={cards}
          assembliesCount={assemblies}
          onOpen={setSubview}
        />
      )}
      {isGrid && (
        <SpeciesGrid
          cards={shown}
          windowWidth={width}
          onPressCard={openCard}
          head={
            <View style={styles.entry}>
              <AssembliesEntryRow count={assemblies} onPress={openAssemblies} />
            </View>
          }
          empty={<EmptyAlbum posterWidth={speciesTileWidth(width)} />}
        />
      )}
      {track === 'STRATUM' && (
        <RocksTrack
          {...load}
          summary={summary}
          hideEmpty={hideEmpty}
          onHideEmptyChange={setHideEmpty}
          onPressCard={openCard}
        />
      )}
      {track === 'PLACE' && <PlacesTrack {...load} summary={summary} onPressCard={openCard} />}
      {track === 'BADGES' && <BadgesScreen />}
      <SortSheet
        visible={isSorting}
        value={sort}
        onSelect={setSort}
        onClose={() => setIsSorting(false)}
      />
    </Screen>
  );
}

function useCreatures(summary: CollectionTrack | null): readonly CardVM[] {
  const { language } = useTranslation().i18n;
  const tileWidth = speciesTileWidth(useWindowDimensions().width);
  const unseen = useUnseenStudies(({ kept }) => kept);
  return useMemo(
    () =>
      (summary?.items ?? [])
        .filter(({ track }) => track === 'SPECIES')
        .map((card) => toCardVM(cardAsSeen(card, unseen), tileWidth, language)),
    [summary, unseen, tileWidth, language],
  );
}

function useShownCards(cards: readonly CardVM[], filter: KindFilter, sort: SpeciesSort) {
  const { language } = useTranslation().i18n;
  return useMemo(
    () => sortCards(filterByKind(cards, filter), sort, language),
    [cards, filter, sort, language],
  );
}

const styles = StyleSheet.create({ entry: { paddingBottom: gridGap } });
