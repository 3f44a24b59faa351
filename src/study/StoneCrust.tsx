import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { draggableStyle } from '@/foundation/ui/draggableStyle';
import { breathe, fadeTo } from '@/foundation/ui/motion';
import { device } from '@/platform/device/device';
import { TrackedView } from '@/platform/follow/TrackedView';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';
import { type CrustPiece, crustPieces } from './crustGeometry';
import { type CrustOwner, type CrustTouch, createCrustRun } from './crustRunActions';

type Props = CrustOwner & {
  /** Size of the stone, which the crust covers exactly. */
  width: number;
  height: number;
  paint: string;
  /** Each change removes the crust automatically. */
  sweepToken: number;
  /** Each change restores the whole crust, for another attempt. */
  resetToken: number;
};

/**
 * The crust of a stone. It breaks off in pieces under the finger. The parent must clip it to the
 * stone's shape.
 */
export const StoneCrust = memo(function StoneCrust(props: Props) {
  const { width, height, paint, sweepToken, resetToken } = props;
  const { allowAll, enabled, onTouch, onCleared } = props;
  const pieces = useMemo(() => crustPieces(width, height, device.pixelRatio()), [width, height]);
  // Later pieces are rendered first, so that a falling piece passes in front of those below it.
  const falling = useMemo(() => [...pieces].reverse(), [pieces]);

  const attempt = useRef(resetToken);
  const [heldAttempt, setHeldAttempt] = useState<number | null>(null);
  const [run] = useState(() =>
    createCrustRun(pieces, props, () => setHeldAttempt(attempt.current)),
  );
  useEffect(() => run.end, [run]);
  useEffect(() => run.measure(pieces), [run, pieces]);
  useEffect(
    () => run.follow({ allowAll, enabled, onTouch, onCleared }),
    [run, allowAll, enabled, onTouch, onCleared],
  );
  useEffect(() => {
    attempt.current = resetToken;
    if (resetToken !== 0) run.restore();
  }, [run, resetToken]);
  useEffect(() => {
    if (sweepToken !== 0) run.sweep();
  }, [run, sweepToken]);

  const handlers = useMemo(() => touchHandlers(run), [run]);
  const opacity = useWaitingBreath(heldAttempt === resetToken && !allowAll);
  return (
    <Animated.View {...handlers} aria-hidden style={[styles.crust, draggableStyle, { opacity }]}>
      {falling.map((piece) => (
        <Piece key={piece.index} piece={piece} paint={paint} fall={run.values[piece.index]!} />
      ))}
    </Animated.View>
  );
});

type Run = ReturnType<typeof createCrustRun>;

function touchHandlers(run: Run) {
  /** The crust's top left corner on the page. */
  let origin = { x: 0, y: 0 };
  const touchesOf = ({ nativeEvent }: GestureResponderEvent): CrustTouch[] =>
    nativeEvent.changedTouches.map(({ identifier, pageX, pageY }) => ({
      id: Number(identifier),
      at: { x: pageX - origin.x, y: pageY - origin.y },
    }));
  const asks = () => run.takesTouches();
  return {
    onStartShouldSetResponder: asks,
    onMoveShouldSetResponder: asks,
    onResponderTerminationRequest: () => false,
    onResponderGrant: (event: GestureResponderEvent) => {
      const { pageX, pageY, locationX, locationY } = event.nativeEvent;
      origin = { x: pageX - locationX, y: pageY - locationY };
      run.touch(touchesOf(event));
    },
    // Called for a second finger while the first one is still down.
    onResponderStart: (event: GestureResponderEvent) => run.touch(touchesOf(event)),
    onResponderMove: (event: GestureResponderEvent) => run.move(touchesOf(event)),
    onResponderEnd: (event: GestureResponderEvent) => run.lift(touchesOf(event)),
    onResponderRelease: run.liftAll,
    onResponderTerminate: run.liftAll,
  };
}

const { fallDy, waitOpacity } = homeCall.rub;
const breath = { low: waitOpacity, halfMs: duration.scanSweep / 2 };

/** Pulses the last pieces while they wait for the response. */
function useWaitingBreath(waiting: boolean) {
  const [opacity] = useState(() => new Animated.Value(1));
  const still = useReduceMotion();
  useEffect(() => {
    if (!waiting || still) return;
    const run = breathe(opacity, breath);
    run.start();
    return () => {
      run.stop();
      fadeTo(opacity, 1, duration.fast).start();
    };
  }, [waiting, still, opacity]);
  return waiting && still ? (1 + waitOpacity) / 2 : opacity;
}

const fades = { from: [0, 1], to: [1, 0] };

type PieceProps = { piece: CrustPiece; paint: string; fall: Animated.Value };

const Piece = memo(function Piece({ piece, paint, fall }: PieceProps) {
  const { left, top, width, height, shade } = piece;
  const still = useReduceMotion();
  return (
    <TrackedView
      value={fall}
      opacity={fades}
      drop={still ? undefined : fallDy}
      style={[styles.piece, { left, top, width, height, backgroundColor: paint }]}
    >
      {shade > 0 && <View style={[styles.film, { opacity: shade }]} />}
    </TrackedView>
  );
});

const styles = StyleSheet.create({
  crust: StyleSheet.absoluteFill,
  // Only the crust receives touches. If a piece were the touch target, the touch position would be
  // relative to it while it falls.
  piece: { position: 'absolute', pointerEvents: 'none' },
  film: { flex: 1, backgroundColor: colors.crustFilm },
});
