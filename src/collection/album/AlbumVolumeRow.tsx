import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, type TextStyle, View } from 'react-native';
import { nextFitFontSize } from '@/foundation/fitFontSize';
import { useToastStore } from '@/foundation/toastStore';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { Text } from '@/foundation/ui/Text';
import { type Fit, useFitting } from '@/foundation/ui/useFitting';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { device } from '@/platform/device/device';
import { fit, radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { albumScreen, chipRowSlotHeight } from '@/tokens/screens';
import type { VolumeMark } from './albumSummary';

export type AlbumVolumeRowState =
  | { kind: 'loading' }
  | { kind: 'empty' }
  | {
      kind: 'volumes';
      volumes: readonly VolumeMark[];
      selected: number;
      /** Missing for other albums, whose volumes cannot be selected. */
      onSelect?: (volume: number) => void;
    };

export const AlbumVolumeRow = memo(function AlbumVolumeRow({
  state,
}: {
  state: AlbumVolumeRowState;
}) {
  if (state.kind === 'empty') return <View style={styles.slot} />;
  if (state.kind === 'loading') return <Chips volumes={oneVolume} selected={0} loading />;
  return <Chips {...state} />;
});

const oneVolume = [{ volume: 1, locked: false }];

type ChipsProps = Omit<Extract<AlbumVolumeRowState, { kind: 'volumes' }>, 'kind'> & {
  /** Renders an empty slot of a chip's size. */
  loading?: boolean;
};

function Chips({ volumes, selected, onSelect, loading = false }: ChipsProps) {
  const { letters, measure, onRow } = useChipLetters(volumes);
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.slot}
        onLayout={({ nativeEvent }) => onRow(nativeEvent.layout.width)}
      >
        {/* TalkBack does not scroll a `ScrollView` that has a role. */}
        <View role="tablist" style={styles.row}>
          {volumes.map((mark) => (
            <VolumeChip
              key={mark.volume}
              {...mark}
              letters={letters}
              active={mark.volume === selected}
              placeholder={loading}
              onSelect={onSelect}
            />
          ))}
        </View>
      </ScrollView>
      {measure}
    </>
  );
}

type ChipProps = VolumeMark & {
  letters: TextStyle;
  active: boolean;
  placeholder: boolean;
  onSelect?: (volume: number) => void;
};

function VolumeChip({ volume, locked, letters, active, placeholder, onSelect }: ChipProps) {
  const { t } = useTranslation();
  const label = t('album.volumeChip', { n: volume });
  const face = (
    <View style={[styles.chip, active && styles.active]}>
      {locked && <Icon name="lock-closed" size={lockIcon} color={colors.textMuted} />}
      <Text
        fixed
        numberOfLines={1}
        style={[
          letters,
          styles.label,
          locked && styles.lockedLabel,
          active && styles.activeLabel,
          placeholder && styles.unseen,
        ]}
      >
        {label}
      </Text>
    </View>
  );
  if (placeholder) return <View aria-hidden>{face}</View>;
  return (
    <Press
      role="tab"
      label={label}
      aria-selected={active}
      aria-disabled={locked || !onSelect}
      blocked={!locked && !onSelect}
      drawnHeight={height}
      onPress={() => {
        if (!locked) onSelect?.(volume);
        else useToastStore.getState().show(t('album.volumeLocked', { n: volume - 1 }));
      }}
    >
      {face}
    </Press>
  );
}

/**
 * One font size for all chips. It shrinks until they fit side by side; below the minimum the row
 * scrolls.
 */
function useChipLetters(volumes: readonly VolumeMark[]) {
  const { t } = useTranslation();
  const scale = useFontScale();
  const [width, setWidth] = useState(0);
  const budget = width - unshrinkable(volumes);
  const full = type.tag.fontSize * scale;
  const lookOf = ({ size }: Fit) => ({ ...scaleTextStyle(type.tag, scale), fontSize: size });
  // One measurement for all: the joined labels are as wide as the sum of the labels.
  const words = volumes.map(({ volume }) => t('album.volumeChip', { n: volume })).join('');

  const { fit: now, copies } = useFitting<Fit>({
    of: [words, budget, full],
    room: width,
    start: { size: full, done: false },
    samples: (now) => [{ words, style: lookOf(now) }],
    next: (now, [copy]) => {
      const size = nextFitFontSize({
        current: now.size,
        floor: Math.min(full, type.tag.fontSize * fit.minScale.chip),
        measured: copy?.width ?? 0,
        budget,
        pixelRatio: device.pixelRatio(),
      });
      return size === null ? { ...now, done: true } : { size, done: false };
    },
  });
  return { letters: lookOf(now), measure: copies, onRow: setWidth };
}

const { height, gap, padX, lockIcon, reserveRight } = albumScreen.volumes;

/** Width of the parts that do not shrink with the font. */
const unshrinkable = (volumes: readonly VolumeMark[]): number =>
  screenGutter +
  endRoom +
  volumes.length * 2 * padX +
  volumes.filter(({ locked }) => locked).length * (lockIcon + space.xs) +
  Math.max(0, volumes.length - 1) * gap;

/** Keeps the chips clear of the sticker on a complete volume. */
const endRoom = albumScreen.cover.padX + reserveRight;

const styles = StyleSheet.create({
  // Full screen width.
  slot: { flexGrow: 0, height: chipRowSlotHeight, marginHorizontal: -screenGutter },
  row: {
    flexDirection: 'row',
    gap,
    alignItems: 'flex-start',
    paddingTop: albumScreen.volumesGap,
    paddingLeft: screenGutter,
    paddingRight: endRoom,
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    height,
    gap: space.xs,
    paddingHorizontal: padX,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  active: { backgroundColor: colors.text },
  label: { color: colors.text },
  lockedLabel: { color: colors.textMuted },
  activeLabel: { color: colors.bg },
  unseen: { opacity: 0 },
});
