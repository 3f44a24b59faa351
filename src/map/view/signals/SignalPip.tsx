import { memo, useCallback, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useScreenReader } from '@/foundation/screenReader';
import { Icon } from '@/foundation/ui/Icon';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { animateTo, jumpTo, play } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { monotonicNow } from '@/platform/clock/clock';
import { MovedView } from '@/platform/map/MovedView';
import type { MovedViewHandle } from '@/platform/map/mapTypes';
import { duration, mapPoint, radius, touchMin } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { SIGNAL_GLYPH_DIM } from '../mapImageNames';
import type { SignalEntry } from './signalSign';
import { signalPipAppearCurve } from './signalZone';

type Props = {
  entry: SignalEntry;
  spots: PipSpots;
  visible: boolean;
  reduceMotion: boolean;
  onPress: (signal: SignalEntry) => void;
};

const { pip, appear } = mapPoint.signal;
const { input, scale, glyph } = signalPipAppearCurve();

const outOfSight = { x: -touchMin, y: -touchMin };

/** The pips and their top left corners, by signal id. */
export type PipSpots = {
  corners: Map<string, { x: number; y: number }>;
  pips: Map<string, MovedViewHandle>;
};

/** Points to one strong signal outside the screen. Pops in together with the signal's sign. */
export const SignalPip = memo(function SignalPip({
  entry,
  spots,
  visible,
  reduceMotion,
  onPress,
}: Props) {
  const { t } = useTranslation();
  // With a screen reader, a press opens the point instead of moving the map.
  const opensPoint = useScreenReader();
  const { signalId, appearAt, props } = entry;
  const grown = useRef(new Animated.Value(1)).current;
  const hold = useCallback(
    (pip: MovedViewHandle | null) => {
      if (pip) spots.pips.set(signalId, pip);
      else spots.pips.delete(signalId);
    },
    [spots, signalId],
  );

  useEffect(() => {
    const now = monotonicNow();
    const share = appearAt === null || reduceMotion ? 1 : (now - appearAt) / appear.ms;
    if (appearAt === null || share >= 1) {
      jumpTo(grown).start();
      return;
    }
    const from = Math.max(0, share);
    grown.setValue(from);
    const step = { delay: Math.max(0, appearAt - now), dur: (1 - from) * appear.ms };
    return play(animateTo(grown, step, { easing: Easing.linear }));
  }, [appearAt, reduceMotion, grown]);

  // While the sign pops in, the pip grows with it and needs no other entrance.
  const isGrowing = !reduceMotion && appearAt !== null && monotonicNow() < appearAt + appear.ms;
  const grow = (outputRange: number[]) => grown.interpolate({ inputRange: input, outputRange });
  return (
    <MovedView
      ref={hold}
      from={spots.corners.get(signalId) ?? outOfSight}
      visible={visible}
      fadeMs={visible && isGrowing ? 0 : duration.fast}
      style={styles.slot}
    >
      <Press
        instant
        drawnHeight={touchMin}
        drawnWidth={touchMin}
        style={styles.button}
        label={t(opensPoint ? 'strongSignal.title' : 'strongSignal.edgeA11y')}
        disabled={!visible}
        onPress={() => onPress(entry)}
      >
        <Animated.View
          style={[
            styles.disc,
            { backgroundColor: props.discInk, transform: [{ scale: grow(scale) }] },
          ]}
        >
          <Animated.View style={{ opacity: grow(glyph) }}>
            <Icon
              name="radio"
              size={pip.glyph}
              color={props.glyph === SIGNAL_GLYPH_DIM ? colors.text : colors.mapGlyphOnFill}
            />
          </Animated.View>
        </Animated.View>
      </Press>
    </MovedView>
  );
});

const discSide = 2 * (pip.r + mapPoint.edge);
/** Same blur as the shadow of the signs on the map. */
const shadowBlur = (discSide / 2) * mapPoint.shadow.blur;

const styles = StyleSheet.create({
  slot: {
    position: 'absolute',
    left: 0,
    top: 0,
    width: touchMin,
    height: touchMin,
    ...mapOverlayFabStyles.aboveMapLayers,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: discSide,
    height: discSide,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: mapPoint.edge,
    borderColor: colors.mapMarkerHalo,
    boxShadow: `0px ${mapPoint.shadow.dy}px ${shadowBlur}px ${-shadowBlur / 2}px ${colors.mapMarkerShadow}`,
  },
});
