import { type ComponentProps, memo, type Ref } from 'react';
import { Animated, type HostInstance, StyleSheet, View } from 'react-native';
import type { AlbumExtra, AlbumSlot, TaxonId } from '@/contract/album';
import { SharedFontSizeInRows } from '@/foundation/ui/SharedFontSize';
import { cellAsSeen } from '@/study/unseenStones';
import { useUnseenStudies } from '@/study/unseenStore';
import { albumGrid, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { AlbumCell, type CellGoal } from './AlbumCell';
import { cellFoot } from './albumSlots';
import type { TipTarget } from './useAlbumTips';
import type { GridRise } from './useVolumeRise';

type GridGoal = { taxonId: TaxonId; suggested: boolean };
type Motion = ComponentProps<typeof Animated.View>['style'];

type Props = {
  side: number;
  /** The album's colour. */
  ink: string;
  /** Null if unknown: `stubs` blank cells are shown instead. */
  cells: readonly AlbumSlot[] | null;
  stubs: number;
  /** Part of the React keys, so that another album or volume gets new cells. */
  gridKey: string;
  onPressCell?: (cell: AlbumSlot) => void;
  rise?: GridRise | null;
  /** Animated styles by cell position. */
  motion?: ReadonlyMap<number, Motion> | null;
  firstGrayTarget?: TipTarget | null;
  goal?: GridGoal | null;
};

export const AlbumGrid = memo(function AlbumGrid(props: Props) {
  const { side, ink, cells, stubs, gridKey, onPressCell, rise, motion, goal } = props;
  const { firstGrayTarget } = props;
  if (!cells) return <StubCells count={stubs} side={side} />;
  const firstGray = firstGrayTarget && cells.find(({ state }) => state === 'gray');
  const isTarget = (cell: AlbumSlot) => cell === firstGray;
  return (
    <View style={styles.grid}>
      <SharedFontSizeInRows columns={albumGrid.columns}>
        {cells.map((cell) => (
          <Animated.View
            key={`${gridKey}:${cell.position}:${cell.taxonId}`}
            ref={isTarget(cell) ? firstGrayTarget?.ref : undefined}
            onLayout={isTarget(cell) ? firstGrayTarget?.onLayout : undefined}
            collapsable={false}
            style={[{ width: side }, motion?.get(cell.position)]}
          >
            <GridCell
              cell={cell}
              side={side}
              ink={ink}
              goal={goalMark(cell, goal)}
              from={rise?.from.get(cell.position)}
              progress={rise?.progress.get(cell.position)}
              onPressCell={onPressCell}
            />
          </Animated.View>
        ))}
      </SharedFontSizeInRows>
    </View>
  );
});

function goalMark({ state, taxonId }: AlbumSlot, goal: GridGoal | null | undefined): CellGoal {
  if (!goal || state !== 'gray' || taxonId !== goal.taxonId) return null;
  return goal.suggested ? 'suggested' : 'chosen';
}

type GridCellProps = {
  cell: AlbumSlot;
  side: number;
  ink: string;
  goal: CellGoal;
  from: AlbumSlot['state'] | undefined;
  progress: Animated.Value | undefined;
  onPressCell?: (cell: AlbumSlot) => void;
};

const GridCell = memo(function GridCell(props: GridCellProps) {
  const { side, ink, goal, from, progress, onPressCell } = props;
  const unseen = useUnseenStudies(({ kept }) => kept);
  const cell = cellAsSeen(props.cell, unseen);
  const { state, name, silhouette } = cell;
  const now = (
    <AlbumCell
      state={state}
      side={side}
      name={name}
      silhouette={silhouette}
      ink={ink}
      goal={goal}
      studyStep={cell.studyStep}
      studyReady={cell.studyReady === true}
      gift={cell.gift}
      onPress={onPressCell && (() => onPressCell(cell))}
    />
  );
  if (!from || !progress) return now;
  return (
    <>
      <Animated.View style={{ opacity: progress }}>{now}</Animated.View>
      <Animated.View
        aria-hidden
        style={[styles.before, { opacity: Animated.subtract(1, progress) }]}
      >
        <AlbumCell
          state={from}
          side={side}
          name={from === 'gray' ? null : name}
          silhouette={silhouette}
          ink={ink}
        />
      </Animated.View>
    </>
  );
});

const StubCells = memo(function StubCells({ count, side }: { count: number; side: number }) {
  const size = { width: side, height: side, marginBottom: cellFoot(side) };
  return (
    <View style={styles.grid} aria-hidden>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: blank cells are identical
        <View key={index} style={[styles.stub, size]} />
      ))}
    </View>
  );
});

type ExtrasProps = {
  extras: readonly AlbumExtra[];
  side: number;
  ink: string;
  onPress?: (extra: AlbumExtra) => void;
  firstRef?: Ref<HostInstance>;
};

/** Real finds of creatures that the album does not list. */
export const AlbumExtrasGrid = memo(function AlbumExtrasGrid(props: ExtrasProps) {
  const { extras, side, ink, onPress, firstRef } = props;
  return (
    <View style={styles.grid}>
      <SharedFontSizeInRows columns={albumGrid.columns}>
        {extras.map((extra, index) => (
          <View
            key={extra.cardId}
            ref={index === 0 ? firstRef : undefined}
            collapsable={false}
            style={{ width: side }}
          >
            <AlbumCell
              state="gold"
              side={side}
              name={extra.name}
              silhouette={null}
              ink={ink}
              gift={extra.gift}
              onPress={onPress && (() => onPress(extra))}
            />
          </View>
        ))}
      </SharedFontSizeInRows>
    </View>
  );
});

const { gap, rowGap } = albumScreen.grid;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: gap, rowGap },
  before: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  stub: {
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
});
