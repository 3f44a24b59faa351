import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, View } from 'react-native';
import { cardScreenPosterWidth } from '@/cardScreen/cardScreenPosterWidth';
import { albumInk, albumListNames, albumNameOf } from '@/cards/albumNames';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import type { AlbumSlot, OtherAlbum } from '@/contract/album';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { renderFadingScroll } from '@/foundation/ui/FadingScroll';
import { screenGutter, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { useRowSize } from '../RowText';
import { AlbumGraySheet } from './AlbumGraySheet';
import { AlbumPage, AlbumSection } from './AlbumPage';
import { AlbumRow } from './AlbumRow';
import type { AlbumScreenModel } from './albumModel';
import { albumSummaryOf, type ChosenVolume, summaryCaption } from './albumSummary';
import { useAlbumTips } from './useAlbumTips';

type Props = {
  /** Null until the collection has loaded. */
  model: AlbumScreenModel | null;
  failed: boolean;
  /** Replaces the album that is being filled. */
  other: OtherAlbum | null;
  /** True if another album covers this one. */
  covered: boolean;
  windowWidth: number;
  onRetry: () => void;
  onOpenCard: (cardId: string) => void;
  onOpenOther: (albumKey: string) => void;
  onOpenEarly: () => void;
  onSearch: () => void;
  onWhereToLook: (cell: AlbumSlot) => void;
  /** Number of rare creatures with missing parts. */
  assembliesCount: number | null;
  onOpenAssemblies: () => void;
};

const none: readonly OtherAlbum[] = [];

/** The album that the player is filling, and a list of all others. */
export function AlbumScreenBody(props: Props) {
  const { model, failed, other, covered, windowWidth, onOpenCard, onOpenOther } = props;
  const { t, i18n } = useTranslation();
  const [chosen, setChosen] = useState<ChosenVolume | null>(null);
  const [missing, setMissing] = useState<AlbumSlot | null>(null);

  const summary = useMemo(
    () => albumSummaryOf(t, { model, failed, other, chosen }),
    [t, model, failed, other, chosen],
  );
  const own = !covered && summary.kind === 'album' && summary.cells ? summary : null;
  const tips = useAlbumTips(own && (model?.current ?? null), own);
  const diag = useDeadDragDiag('collection-album');

  const { done: firstDone } = tips.first;
  const { done: goalDone } = tips.goal;
  const pressCell = useCallback(
    (cell: AlbumSlot) => {
      firstDone();
      if (cell.state === 'gray') {
        goalDone();
        setMissing(cell);
      } else if (cell.cardId) {
        // The card shows a larger image than the cell, and a letter until that has loaded.
        const image = silhouetteImageUrl(cell.silhouette, cardScreenPosterWidth(windowWidth));
        fetchPicturesAhead([resolveAssetUrl(image)]);
        onOpenCard(cell.cardId);
      }
    },
    [firstDone, goalDone, windowWidth, onOpenCard],
  );
  const pressExtra = useCallback(
    ({ cardId }: { cardId: string }) => {
      firstDone();
      onOpenCard(cardId);
    },
    [firstDone, onOpenCard],
  );

  const listed = other ? null : model;
  const others = listed?.others ?? none;
  const early = listed?.earlyFinds.count ?? 0;
  const assemblies = props.assembliesCount ?? 0;
  const names = useMemo(() => albumListNames(t, others, i18n.language), [t, others, i18n.language]);
  const rows = useMemo(
    () =>
      others.map((item) => ({
        ...item,
        // The cached object, so that only changed rows render again.
        progress: item,
        text: summaryCaption(t, item, names.get(item.key)),
        value: item.currentVolume === null ? t('album.closedTag') : `${item.x}/${item.y}`,
      })),
    [t, others, names],
  );
  const captionSize = useRowSize(type.caption.fontSize, rows);

  return (
    <View ref={tips.body} collapsable={false} style={styles.body}>
      <FlatList
        renderScrollComponent={renderFadingScroll}
        {...diag}
        ref={tips.list}
        onScroll={(event) => {
          diag.onScroll(event);
          tips.offset.current = event.nativeEvent.contentOffset.y;
        }}
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => {
          const complete = item.currentVolume === null;
          return (
            <AlbumRow
              id={item.key}
              title={names.get(item.key)?.name ?? albumNameOf(t, item)}
              caption={item.text}
              captionSize={captionSize}
              value={item.value}
              valueIsTag={complete}
              ink={albumInk(item.intervalKey)}
              closed={complete}
              progress={item.progress}
              extras={item.extras}
              onPress={onOpenOther}
            />
          );
        }}
        initialNumToRender={8}
        windowSize={7}
        ListHeaderComponent={
          <>
            <AlbumPage
              summary={summary}
              windowWidth={windowWidth}
              covered={covered}
              tips={tips}
              onRetry={props.onRetry}
              onChoose={setChosen}
              onPressCell={pressCell}
              onPressExtra={pressExtra}
            />
            {listed && assemblies > 0 && (
              <View style={styles.entry}>
                <AlbumRow
                  id="assemblies"
                  title={t('assemblies.entryCollection')}
                  caption={t('album.assemblies.subline')}
                  value={String(assemblies)}
                  icon="extension-puzzle-outline"
                  onPress={props.onOpenAssemblies}
                />
              </View>
            )}
            {others.length > 0 && <AlbumSection title={t('album.others.title')} />}
          </>
        }
        ItemSeparatorComponent={RowGap}
        ListFooterComponent={
          early > 0 ? (
            <View style={styles.entry}>
              <AlbumRow
                id="early"
                title={t('album.early.title')}
                caption={t('album.early.subline')}
                value={String(early)}
                onPress={props.onOpenEarly}
              />
            </View>
          ) : undefined
        }
        contentContainerStyle={styles.content}
      />
      {missing && model?.current && (
        <AlbumGraySheet
          silhouette={missing.silhouette}
          albumName={albumNameOf(t, model.current)}
          onClose={() => setMissing(null)}
          onSearch={() => {
            setMissing(null);
            props.onSearch();
          }}
          onWhereToLook={() => {
            setMissing(null);
            props.onWhereToLook(missing);
          }}
        />
      )}
    </View>
  );
}

const RowGap = () => <View style={styles.rowGap} />;

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: {
    paddingTop: albumScreen.bodyTop,
    paddingHorizontal: screenGutter,
    paddingBottom: space.xxxl,
  },
  entry: { marginTop: albumScreen.sectionGap },
  rowGap: { height: albumScreen.row.listGap },
});
