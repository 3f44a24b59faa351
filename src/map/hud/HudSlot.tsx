import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CoachTargetHandle } from '@/coach/useCoachTarget';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { Press } from '@/foundation/ui/Press';
import { closeWhereToLook } from '@/goal/whereToLookStore';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { mapHudTaskLeft } from '@/tokens/dock';
import { mapHud, mapHudHeight, radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { useWalkSummary } from '@/walks/useWalkSummary';
import { setSelectedId, useSheetPoint } from '../explore/selectionStore';
import { hudBarInset, hudSlotBlock } from './hudSlotBlock';
import { useHudScale } from './useHudScale';
import { WalkFinishCapsule } from './WalkFinishCapsule';

export type HudSlotProps = {
  top: number;
  label: string;
  expanded?: boolean;
  /** Overrides whether the plate shows the button that ends the current walk. */
  canFinish?: boolean;
  /** Makes the plate the target of a coach mark. */
  coach?: CoachTargetHandle;
  onPress: () => void;
  /** Renders the content. Its bar must end `barInset` before the edge. */
  children: (barInset: number) => ReactNode;
};

/**
 * The wide plate of the first row. The whole plate is a button, and has a second one to end a walk.
 */
export function HudSlot({ top, label, expanded, coach, onPress, children, ...rest }: HudSlotProps) {
  const left = mapHudTaskLeft(useShownScanCharge().status !== 'off');
  const walk = useWalkSummary();
  const { finishing } = walk;
  const finish = () => {
    // The summary does not open over a sheet.
    if (useSheetPoint.getState()) setSelectedId(null);
    closeWhereToLook();
    void walk.finish();
  };
  const canFinish = rest.canFinish ?? walk.canFinish;
  const [width, setWidth] = useState(0);
  const barInset = hudBarInset(canFinish ? width : 0);
  return (
    <FadeIn style={[styles.place, { top, left }]}>
      <Press label={label} aria-expanded={expanded} onPress={onPress}>
        <View ref={coach?.ref} style={styles.plate} onLayout={coach?.onLayout}>
          {children(barInset)}
        </View>
      </Press>
      {canFinish && <WalkFinishCapsule finishing={finishing} onPress={finish} onWidth={setWidth} />}
    </FadeIn>
  );
}

type FaceProps = { line: ReactNode; bar: ReactNode; barInset: number };

export function HudSlotFace({ line, bar, barInset }: FaceProps) {
  const { top, line1 } = hudSlotBlock(useHudScale());
  const [room, setRoom] = useState(shortestBar);
  return (
    <View style={[styles.face, { paddingTop: top }]}>
      <View style={[styles.line, { height: line1 }]}>{line}</View>
      <View
        style={[styles.bar, { marginRight: barInset }, room < shortestBar && styles.tooShort]}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
      >
        {bar}
      </View>
    </View>
  );
}

/** A shorter bar is hidden: it would be unreadable, and the counter shows the same. */
const shortestBar = space.xxl;

const styles = StyleSheet.create({
  place: { position: 'absolute', right: screenGutter },
  plate: {
    height: mapHudHeight,
    borderRadius: radius.hud,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  face: { height: mapHudHeight, paddingHorizontal: space.md, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  bar: { height: mapHud.taskRow2, justifyContent: 'center' },
  tooShort: { opacity: 0 },
});
