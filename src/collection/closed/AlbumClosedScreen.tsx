import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dismissAlbumScanEvent, getAlbumProgress } from '@/api/stores/albumStore';
import type { ClosedAlbum } from '@/api/stores/closedAlbumStore';
import { dismissScannerLevelUp, getScannerLevelState } from '@/api/stores/scannerStore';
import { FindStars } from '@/find/reveal/FindStars';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundUiTick } from '@/foundation/sounds';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { TextButton } from '@/foundation/ui/TextButton';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { noteAlbumClosedScreen } from '@/guidance/albumClosedNote';
import { FindHeadline } from '@/reveal/FindHeadline';
import { ScreenFlash } from '@/reveal/ScreenFlash';
import { SparkBurst } from '@/reveal/SparkBurst';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { findBottomInset } from '@/tokens/dock';
import { eventScreen, keySlot, keySlotSm, screenGutter } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { albumClosedScreen, albumScreen } from '@/tokens/screens';
import { AlbumCover } from '../album/AlbumCover';
import { AlbumGrid } from '../album/AlbumGrid';
import { ALBUM_STUB_SLOTS } from '../album/albumSlots';
import { useAlbumScreen } from '../useCollection';
import { goOnLabel, nextUpLine } from './albumClosedNext';
import { ClosedFooter } from './ClosedFooter';
import { ClosedSticker } from './ClosedSticker';
import { ClosedXpRow, useClosingLevelUp } from './ClosedXpRow';
import { closedAlbum } from './closedAlbumModel';
import { belowGrid, cellMiddle, closedGrid } from './closedGrid';
import { NextUpSlot, nextUpHeight } from './NextUpSlot';
import { useCellMotion } from './useCellMotion';
import { useClosedShow } from './useClosedShow';

const lastCellSparks = { ...reveal.sparks.first, startMs: reveal.albumClosed.lastCellMs };

/** Celebrates the last cell of a volume. The most elaborate animation of the game. */
export function AlbumClosedScreen({ albumKey, volume, gainedXp, knownY }: ClosedAlbum) {
  const { t, i18n } = useTranslation();
  const { language } = i18n;
  const { top } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const reduceMotion = useReduceMotion();
  const event = useClosingEvent(albumKey);
  const levelUp = useClosingLevelUp();
  useEffect(noteAlbumClosedScreen, []);

  const { data, isError, isFetching, refetch } = useAlbumScreen();
  const album = useMemo(
    () => closedAlbum(t, { albumKey, volume, knownY, event }, data ?? null),
    [t, albumKey, volume, knownY, event, data],
  );
  const { cells, ink, lastPosition } = album;
  const next = useMemo(
    () => nextUpLine(t, event?.next, album.volumes, album, language),
    [t, event, album, language],
  );

  const isReady = cells !== null || (!isFetching && (data !== undefined || isError));
  const show = useClosedShow(isReady, (moment) => {
    if (moment === 'xp' && levelUp) hapticCelebrateSuccess();
    if (moment === 'nextUp' && next && !reduceMotion) soundUiTick();
  });
  const { state } = show;
  const taps = useTapToFinish(() => show.finish?.(), show.finish !== null);
  const motion = useCellMotion(cells, lastPosition, state);

  const [bodyHeight, setBodyHeight] = useState(useExpectedBodyHeight());
  const gridTop = top + eventScreen.top + aboveGrid;
  const grid = closedGrid(width, album.y ?? ALBUM_STUB_SLOTS, bodyHeight - gridTop);
  const coverWidth = width - 2 * screenGutter;
  const sparksAt = (position: number) => {
    const middle = cellMiddle(position, grid.side);
    return { left: (width - grid.width) / 2 + middle.left, top: gridTop + middle.top };
  };

  return (
    <Screen>
      <View {...taps} style={styles.fill}>
        <FadingScroll
          barPx={top}
          contentContainerStyle={[styles.content, { paddingTop: top + eventScreen.top }]}
          onLayout={({ nativeEvent }) => setBodyHeight(nativeEvent.layout.height)}
        >
          <View style={styles.headline}>
            {state && show.has('headline') && (
              <FindHeadline text={t('albumClosed.title')} state={state} />
            )}
          </View>
          <View style={styles.cover}>
            <AlbumCover state={album.cover} />
            {state && album.cover.kind === 'album' && (
              <>
                <ClosedSticker ink={ink} album={album.volumeName} state={state} />
                <FindStars
                  width={coverWidth}
                  refWidth={coverWidth}
                  height={albumScreen.cover.height}
                  items={albumClosedScreen.stars}
                  eraInk={ink}
                  startMs={albumClosedScreen.wave.startMs}
                  state={state}
                  reduceMotion={reduceMotion}
                />
              </>
            )}
          </View>
          <View style={[styles.grid, { width: grid.width, height: grid.height }]}>
            {isError && !cells ? (
              // Below the grid, a small phone would show it only after scrolling.
              <View style={styles.error}>
                <Text style={styles.errorText}>{t('album.error.hint')}</Text>
                <TextButton label={t('album.error.retry')} onPress={() => void refetch()} />
              </View>
            ) : (
              <AlbumGrid
                side={grid.side}
                ink={cells ? ink : colors.surface}
                cells={cells}
                stubs={album.y ?? ALBUM_STUB_SLOTS}
                gridKey={`${albumKey}#${volume}`}
                motion={motion}
              />
            )}
          </View>
        </FadingScroll>
        <NextUpSlot
          line={reduceMotion || show.has('nextUp') ? next : null}
          width={grid.width}
          state={reduceMotion ? 'still' : (state ?? 'playing')}
        />
        <View style={styles.xp}>
          {state && show.has('xp') && (
            <ClosedXpRow levelUp={levelUp} gainedXp={gainedXp} state={state} />
          )}
        </View>
        <ClosedFooter
          label={goOnLabel(t, event?.next, album, language)}
          albumKey={albumKey}
          volume={volume}
          shareText={() => {
            const total = album.y ?? 0;
            return volume > 1
              ? t('albumClosed.shareTextVolume', { album: album.name, volume, total })
              : t('albumClosed.shareText', { album: album.volumeName, total });
          }}
        />
      </View>
      {state === 'playing' && (
        <>
          {lastPosition !== null && (
            // Outside the grid, which would clip the sparks.
            <View style={[styles.origin, sparksAt(lastPosition)]}>
              <SparkBurst burst={lastCellSparks} ink={ink} />
            </View>
          )}
          <ScreenFlash ink={ink} startMs={reveal.albumClosed.headlineMs} />
        </>
      )}
    </Screen>
  );
}

/**
 * The height left by the texts and buttons below. Calculated, so that the cells have their final
 * size in the first frame.
 */
function useExpectedBodyHeight(): number {
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const scale = useFontScale();
  const keys = keySlot + eventScreen.keysGap + keySlotSm + findBottomInset(bottom);
  const xp = row.blockGap + row.height + row.keyGap;
  return height - keys - xp - eventScreen.quietGap - nextUpHeight(scale);
}

/**
 * The album changes of the scan that completed the volume. They are dismissed on unmount, so that
 * no other screen shows them again.
 */
function useClosingEvent(albumKey: string) {
  const [event] = useState(() => {
    const { scanEvent } = getAlbumProgress();
    return scanEvent?.key === albumKey && scanEvent.closedNow ? scanEvent : null;
  });
  useEffect(
    () => () => {
      dismissAlbumScanEvent();
      if (getScannerLevelState().levelUp?.source === 'scan') dismissScannerLevelUp();
    },
    [],
  );
  return event;
}

const { row } = albumClosedScreen;
const aboveGrid =
  lineHeight.display +
  eventScreen.headlineGap +
  albumScreen.cover.height +
  albumClosedScreen.gridTop;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: screenGutter, paddingBottom: belowGrid },
  headline: { height: lineHeight.display },
  cover: { marginTop: eventScreen.headlineGap },
  grid: { alignSelf: 'center', marginTop: albumClosedScreen.gridTop },
  origin: { position: 'absolute', pointerEvents: 'none' },
  error: { alignItems: 'center', marginTop: eventScreen.headlineGap },
  errorText: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  xp: {
    height: row.height,
    marginTop: row.blockGap,
    marginBottom: row.keyGap,
    marginHorizontal: eventScreen.gutter,
  },
});
