import { Animated, StyleSheet, View } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import { eras } from '@/cards/eras';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { sceneTint } from '@/foundation/sceneTint';
import { soundUiTick } from '@/foundation/sounds';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { useTimeout } from '@/foundation/useTimeout';
import { motifNodes } from '@/scan/sweep/Motifs';
import { sceneMotifs, scene as sweepScene } from '@/scan/sweep/sceneGrammar';
import { duration, emptyStateIconSize, radius, space, stroke } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { posterGeom, posterLight } from '@/tokens/posterTokens';
import { onboarding } from '@/tokens/screens';
import { PlaceGround } from './PlaceGround';
import { PLAYER_DOT_BOX, PlayerDot } from './PlayerDot';
import { type OnboardingPlaceState, placeEra, placeSceneEnv } from './placeHere';
import { useEntrance } from './useEntrance';

const { sky } = sweepScene;
const bands = posterGeom.layers.length;
const skyAt = (bands - 1) * duration.stagger + duration.fast;
const chipsAt = skyAt + duration.base;

/** The rock layers appear from the bottom up, then the sky and the labels. */
function timing(index: number) {
  if (index < bands) return { delay: (bands - 1 - index) * duration.stagger, dur: duration.fast };
  return index === bands
    ? { delay: skyAt, dur: duration.base }
    : { delay: chipsAt, dur: duration.fast };
}

/**
 * Size of the river delta, as fractions of the window's width. With a lower height, the arms of the
 * delta would cross.
 */
const delta = { width: 0.8, height: 0.83 };

type Props = {
  state: OnboardingPlaceState;
  eraLabel: string | null;
  ago: string | null;
  width: number;
  height: number;
  finishToken: number;
};

/** Shows the rock under the player, and above it the landscape of that time. */
export function OnboardingPlaceWindow(props: Props) {
  const { state, eraLabel, ago, width, height, finishToken } = props;
  const place = state.kind === 'ready' ? state.place : null;
  const entrance = useEntrance({ count: bands + 2, timing, active: place !== null, finishToken });
  useTick(place && `${place.epochId} ${place.ageMa}`);

  const field = place && eraFieldColor(eras[placeEra(place)].ink);
  const unread = state.kind === 'loading' ? colors.surfaceMuted : colors.surface;
  const scene = place && placeSceneEnv(place.environment);
  const skyHeight = scene ? height * sky.horizonY : 0;
  const picture =
    scene === 'COASTAL_DELTAIC'
      ? { width: delta.width * width, height: delta.height * width }
      : { width, height: skyHeight };

  return (
    <View style={{ width, height }} aria-hidden>
      <View style={[styles.window, { backgroundColor: field ?? unread }]}>
        {field && (
          <>
            <PlaceGround
              width={width}
              top={skyHeight}
              height={height - skyHeight}
              field={field}
              entrance={entrance}
            />
            {scene && (
              <Animated.View
                style={[styles.sky, { width, height: skyHeight, opacity: entrance[bands] }]}
              >
                {sky.bands.map(({ y0, y1, alpha }) => (
                  <View
                    key={y0}
                    style={[
                      styles.band,
                      {
                        top: y0 * height,
                        height: (y1 - y0) * height,
                        backgroundColor: sceneTint(posterLight, alpha),
                      },
                    ]}
                  />
                ))}
                <View style={styles.motifs}>
                  <View style={[styles.picture, picture]}>
                    {motifNodes(
                      sceneMotifs[scene],
                      picture.width,
                      picture.height,
                      colors.plateKnockout,
                    )}
                  </View>
                </View>
                <View style={styles.horizon} />
              </Animated.View>
            )}
            <Animated.View style={[styles.chips, { opacity: entrance[bands + 1] }]}>
              <PlaceChip field={field}>{eraLabel ?? ''}</PlaceChip>
              <PlaceChip field={field}>{ago ?? ''}</PlaceChip>
            </Animated.View>
          </>
        )}
        {state.kind === 'unknown' && <Sign name="layers-outline" />}
        {state.kind === 'offline' && <Sign name="cloud-offline-outline" />}
      </View>
      <View style={[styles.player, { left: (width - PLAYER_DOT_BOX) / 2 }]}>
        <PlayerDot />
      </View>
    </View>
  );
}

const Sign = ({ name }: { name: 'layers-outline' | 'cloud-offline-outline' }) => (
  <Icon name={name} size={emptyStateIconSize} color={colors.textMuted} />
);

/** "400 thousand years ago" has to fit on a narrow phone. */
const chipMinScale = 0.6;

const PlaceChip = ({ field, children }: { field: string; children: string }) => (
  <View style={styles.chip}>
    <FitText style={[styles.chipText, { color: field }]} maxFontScale={1} minScale={chipMinScale}>
      {children}
    </FitText>
  </View>
);

/** Plays a tick when the labels appear, once for each place. */
function useTick(place: string | null): void {
  useTimeout(soundUiTick, place === null ? null : isMotionReduced() ? 0 : chipsAt, place);
}

const styles = StyleSheet.create({
  window: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.lg,
    boxShadow: depth.modal,
  },
  sky: { position: 'absolute', top: 0, left: 0 },
  band: { position: 'absolute', left: 0, right: 0 },
  motifs: { ...StyleSheet.absoluteFill, overflow: 'hidden', alignItems: 'center' },
  picture: { position: 'absolute', bottom: 0 },
  horizon: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -stroke.strong / 2,
    height: stroke.strong,
    backgroundColor: sceneTint(colors.plateKnockout, sky.horizonAlpha),
  },
  chips: {
    position: 'absolute',
    top: onboarding.window.chipInset,
    left: onboarding.window.chipInset,
    right: onboarding.window.chipInset,
    flexDirection: 'row',
    justifyContent: 'space-between',
    // Leaves space for the player's dot between the labels.
    gap: PLAYER_DOT_BOX,
  },
  chip: {
    flexShrink: 1,
    maxWidth: '48%',
    height: lineHeight.tag + space.sm,
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.sm,
    backgroundColor: colors.plateKnockout,
  },
  chipText: type.tag,
  player: { position: 'absolute', top: -PLAYER_DOT_BOX / 2 },
});
