import { useCallback, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { CardVM } from '@/cardScreen/cardVM';
import type { OtherAlbum } from '@/contract/album';
import { soundUiTick } from '@/foundation/sounds';
import { colors } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { AlbumCover } from './album/AlbumCover';
import { AlbumScreenBody } from './album/AlbumScreenBody';
import type { AlbumScreenModel } from './album/albumModel';
import { EmptyAlbum } from './EmptyAlbum';
import { SpeciesGrid } from './SpeciesGrid';
import { speciesTileWidth } from './speciesTile';
import { useCollectionActions } from './useCollectionActions';

/**
 * The open part: the album being filled, another album, or creatures found before the player had
 * albums.
 */
export type AlbumSubview = { kind: 'current' } | { kind: 'other'; key: string } | { kind: 'early' };

type Props = {
  model: AlbumScreenModel | null;
  failed: boolean;
  subview: AlbumSubview['kind'];
  other: OtherAlbum | null;
  cards: readonly CardVM[];
  assembliesCount: number | null;
  onOpen: (subview: AlbumSubview) => void;
  onRetry: () => void;
};

const { bodyTop, cover, gridTop } = albumScreen;
const earlyHead = bodyTop + cover.height + gridTop;

/** The creatures of a player who has albums. */
export function AlbumTrack(props: Props) {
  const { model, subview, cards, onOpen } = props;
  const { width } = useWindowDimensions();
  const { openCard, openAssemblies, searchGround, whereToLook } = useCollectionActions();
  const early = useMemo(() => {
    const ids = new Set(model?.earlyFinds.cardIds);
    return cards.filter(({ id }) => ids.has(id));
  }, [cards, model]);

  const open = useCallback(
    (next: AlbumSubview) => {
      soundUiTick();
      onOpen(next);
    },
    [onOpen],
  );
  // Stable, or all rows would render again whenever the player enters or leaves the tab.
  const openOther = useCallback((key: string) => open({ kind: 'other', key }), [open]);
  const album = (other: OtherAlbum | null, covered: boolean) => (
    <AlbumScreenBody
      model={model}
      failed={props.failed}
      other={other}
      covered={covered}
      windowWidth={width}
      onRetry={props.onRetry}
      onOpenCard={openCard}
      onOpenOther={openOther}
      onOpenEarly={() => open({ kind: 'early' })}
      onSearch={searchGround}
      onWhereToLook={whereToLook}
      assembliesCount={props.assembliesCount}
      onOpenAssemblies={() => {
        soundUiTick();
        openAssemblies();
      }}
    />
  );
  const above =
    subview === 'early' ? (
      <SpeciesGrid
        cards={early}
        windowWidth={width}
        onPressCard={openCard}
        head={
          <View style={styles.earlyHead}>
            <AlbumCover state={{ kind: 'early', count: model?.earlyFinds.count ?? 0 }} />
          </View>
        }
        empty={<EmptyAlbum posterWidth={speciesTileWidth(width)} />}
      />
    ) : (
      props.other && album(props.other, false)
    );
  return (
    <View style={styles.track}>
      {/* Stays mounted under another album, so that the player returns to the same scroll position. */}
      <View style={styles.track} aria-hidden={above !== null}>
        {album(null, above !== null)}
      </View>
      {above && <View style={styles.above}>{above}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { flex: 1 },
  above: { ...StyleSheet.absoluteFill, backgroundColor: colors.bg },
  earlyHead: { height: earlyHead, paddingTop: bodyTop },
});
