import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { albumInk, albumNameOf, albumVolumeName } from '@/cards/albumNames';
import { Seg } from '@/cards/Seg';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundUiTick } from '@/foundation/sounds';
import { animateTo, jumpTo } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { TickText } from '@/foundation/ui/TickText';
import type { RevealState } from '@/reveal/revealState';
import { useFadeAt } from '@/reveal/useFadeAt';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';
import type { SummaryAlbumRow } from './albumRow';
import { chipStyles } from './chipStyles';
import { FindChipLabel } from './FindChipLabel';
import { useRevealedAt } from './useRevealedAt';

type Props = {
  row: SummaryAlbumRow;
  state: RevealState;
  /** When the chip animates the change. */
  accentAtMs: number;
  /** Counts up several cells instead of one. */
  fill?: AlbumChipFill | null;
  /** Replaces the album's name. */
  label?: string | null;
};

const accentInks = { newCell: colors.text, goldCell: colors.confirmedInk };

/** Progress of the find's album: a tick for each cell, and one for real finds outside the album. */
export function FindAlbumChip({ row, accentAtMs, fill = null, label = null, ...props }: Props) {
  const { t } = useTranslation();
  const { album, variant, xFrom, live, confirmed } = row;
  const state = live ? props.state : 'still';
  const isExtra = variant === 'extra';
  const { x, y } = album;
  const extras = Math.max(0, album.extras);

  const isRevealed = useRevealedAt(state, accentAtMs, isExtra ? soundUiTick : undefined);
  const accent = useFadeAt(state, accentAtMs, duration.base);
  const step = useStepFill(fill, x, state);
  const shownX = fill ? step.shownX : isRevealed ? x : xFrom;
  const shownExtras = isRevealed || !isExtra ? extras : Math.max(1, extras - 1);

  const accentInk = variant in accentInks ? accentInks[variant as keyof typeof accentInks] : null;
  const extraInk = isExtra && !confirmed ? colors.text : colors.confirmedInk;
  const firstExtra = isExtra && extras === 1;
  const ink = albumInk(album.intervalKey);

  // Each volume has its own count.
  const name = albumVolumeName(t, albumNameOf(t, album), album.volume);
  const spoken =
    extras > 0
      ? t('celebrate.find.album.a11yExtra', { album: name, x, y, count: extras })
      : t('celebrate.find.album.a11y', { album: name, x, y });
  return (
    <View accessible aria-label={label ? `${label}, ${spoken}` : spoken} style={chipStyles.chip}>
      <View style={chipStyles.line}>
        <FindChipLabel text={label ?? name} />
        <TickText
          numberOfLines={1}
          value={shownX}
          style={chipStyles.count}
          still={state === 'finished'}
        />
        <Text numberOfLines={1} style={chipStyles.count}>{`/${y}`}</Text>
        {extras > 0 && (
          <Animated.View style={[styles.extras, firstExtra && { opacity: accent }]}>
            <TickText
              value={`+${shownExtras}`}
              style={[chipStyles.count, styles.extrasText]}
              fitMinScale={findScreen.albumSeg.extraLabelMinScale}
            />
          </Animated.View>
        )}
      </View>
      <View style={styles.ticks}>
        {Array.from({ length: Math.max(0, y) }, (_, cell) =>
          accentInk && cell === x - 1 ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: ticks are identified by position
            <Seg key={cell} ink={accentInk} fill={accent} />
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: ticks are identified by position
            <Seg key={cell} ink={cell < x ? ink : null} fill={step.fillOf(cell)} />
          ),
        )}
        {extras > 0 || isExtra ? (
          <Seg ink={extraInk} fill={isExtra ? accent : null} style={styles.extraTick} />
        ) : (
          <View style={styles.extraTick} />
        )}
      </View>
    </View>
  );
}

const { gap, extraGap, extraWidth } = findScreen.albumSeg;

/**
 * A count-up over several cells of an album. Times are in milliseconds after the chip was mounted.
 */
type AlbumChipFill = { fromX: number; startMs: number; stepMs: number };

/** Returns the count to show, and an animated value for each newly filled cell. */
function useStepFill(fill: AlbumChipFill | null, x: number, state: RevealState) {
  const reduceMotion = useReduceMotion();
  const [times] = useState(fill);
  const fromX = times?.fromX ?? x;
  const [counted, setCounted] = useState(fromX);
  const cells = useMemo(
    () => Array.from({ length: Math.max(0, x - fromX) }, () => new Animated.Value(0)),
    [x, fromX],
  );
  const counts = times !== null && state === 'playing' && !reduceMotion;

  useEffect(() => {
    if (!times || !counts) {
      for (const cell of cells) jumpTo(cell).start();
      return;
    }
    const delayOf = (index: number) => times.startMs + index * times.stepMs;
    const run = Animated.parallel(
      cells.map((cell, index) => animateTo(cell, { delay: delayOf(index), dur: duration.base })),
    );
    run.start();
    const timers = cells.map((_, index) =>
      setTimeout(() => {
        setCounted(fromX + index + 1);
        soundUiTick();
      }, delayOf(index)),
    );
    return () => {
      run.stop();
      for (const timer of timers) clearTimeout(timer);
    };
  }, [times, counts, cells, fromX]);

  return { shownX: counts ? counted : x, fillOf: (cell: number) => cells[cell - fromX] };
}

const styles = StyleSheet.create({
  extras: {
    position: 'absolute',
    left: '100%',
    marginLeft: extraGap,
    width: extraWidth + findScreen.row.padX,
  },
  extrasText: { color: colors.confirmedInk },
  ticks: { flexDirection: 'row', gap },
  // `flexBasis` instead of `width`: in browsers, the tick's `flex: 1` sets a basis of 0, which
  // overrides a width.
  extraTick: { flexGrow: 0, flexBasis: extraWidth, marginLeft: extraGap - gap },
});
