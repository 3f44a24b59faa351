import { useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { CardVM } from '@/card/cardVM';
import type { OtherAlbum } from '@/contract/album';
import { soundUiTick } from '@/foundation/sounds';
import { albumScreen } from '@/tokens/screens';
import { AlbumCover } from './album/AlbumCover';
import { AlbumScreenBody } from './album/AlbumScreenBody';
import type { AlbumScreenModel } from './album/albumModel';
import { EmptyAlbum } from './EmptyAlbum';
import { SpeciesGrid } from './SpeciesGrid';
import { speciesTileWidth } from './speciesTile';
import { useCollectionActions } from './useCollectionActions';

/** What of the albums is open: the one being filled, another one, or what was found before there were any. */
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

  if (subview === 'early') {
    return (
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
    );
  }
  const open = (next: AlbumSubview) => {
    soundUiTick();
    onOpen(next);
  };
  return (
    <AlbumScreenBody
      model={model}
      failed={props.failed}
      other={props.other}
      windowWidth={width}
      onRetry={props.onRetry}
      onOpenCard={openCard}
      onOpenOther={(key) => open({ kind: 'other', key })}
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
}

const styles = StyleSheet.create({
  earlyHead: { height: earlyHead, paddingTop: bodyTop },
});
