import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { useScreenReader } from '@/foundation/screenReader';
import { AutoScrollView } from '@/foundation/ui/AutoScrollView';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { FindHeadline } from '@/reveal/FindHeadline';
import { Halo } from '@/reveal/Halo';
import { SparkBurst } from '@/reveal/SparkBurst';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { StoneBody } from '@/study/StoneBody';
import { StoneCrust } from '@/study/StoneCrust';
import { StoneQuietLine } from '@/study/StoneLines';
import { stoneQuietHeight } from '@/study/stoneSize';
import { type CrustRequest, type CrustReveal, useLiveReveal } from '@/study/useCrustRequest';
import { eventScreen } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { homeCall } from '@/tokens/screens';

type Props = {
  /** The stone's size. */
  size: { width: number; height: number };
  /** The colour of the stone, its crust and its glow. */
  ink: string;
  /** Title above the closed stone. */
  title: string;
  /** Title above the opened stone. */
  newTitle: string;
  stone: Pick<
    ComponentProps<typeof StoneBody>,
    'glyph' | 'inside' | 'onPress' | 'a11yLabel' | 'a11yHint'
  >;
  request: CrustRequest<unknown>;
  reveal: CrustReveal<unknown>;
  /** False until the stone's data has loaded. */
  canRub?: boolean;
  /** Height of the texts below the stone. */
  linesHeight: number;
  before: ReactNode;
  /** Replaces `before`. */
  result: ReactNode;
  row: ReactNode;
  /** Additional information after the reveal. */
  quiet: string | null;
  footer: ReactNode;
};

const { top } = eventScreen;
const { gap } = homeCall.stone;

/**
 * Layout of a stone with its crust, and of everything around it, before and after the crust is
 * gone.
 */
export function StoneFrame(props: Props) {
  const { size, ink, request, reveal, linesHeight, canRub = true } = props;
  const { live, loudness } = reveal;
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const reduceMotion = useReduceMotion();
  const screenReader = useScreenReader();
  const taps = useTapToFinish(reveal.finish, live);

  const centre = {
    cx: width / 2,
    cy: insets.top + top + lineHeight.display + gap + size.height / 2,
  };
  const celebrates = live && !reduceMotion && loudness !== 'quiet';
  const quietHeight = stoneQuietHeight(useFontScale());
  const whenShown = (node: ReactNode) => (reveal.shown === null ? null : node);

  return (
    <View style={styles.frame} {...taps}>
      <AutoScrollView
        barPx={insets.top}
        // Until then, a finger rubs the crust instead of scrolling. TalkBack finds nothing under a
        // finger in a scroll view that is disabled.
        scrollEnabled={reveal.crustGone || screenReader}
        contentContainerStyle={[styles.column, { paddingTop: insets.top + top }]}
      >
        {loudness === 'large' && <StoneHalo {...centre} width={size.width} ink={ink} live={live} />}
        <FadeSwap
          height={lineHeight.display}
          live={live}
          from={<FindHeadline text={props.title} state="still" />}
          to={whenShown(<FindHeadline text={props.newTitle} state="still" />)}
        />
        <View style={styles.stone}>
          <StoneBody
            {...props.stone}
            {...size}
            paint={ink}
            glyphLive={live}
            glint={celebrates && loudness === 'large'}
            crust={
              !reveal.crustGone && (
                <StoneCrust
                  {...size}
                  paint={ink}
                  allowAll={request.answer !== null}
                  enabled={canRub && !reveal.cleared}
                  sweepToken={request.sweepToken}
                  resetToken={request.resetToken}
                  onTouch={request.touch}
                  onCleared={reveal.clear}
                />
              )
            }
          />
        </View>
        <FadeSwap
          height={linesHeight}
          live={live}
          from={props.before}
          to={whenShown(props.result)}
        />
        {props.row}
        <FadeSwap
          height={quietHeight + eventScreen.quietGap}
          live={live}
          from={null}
          to={whenShown(<StoneQuietLine text={props.quiet} height={quietHeight} live={live} />)}
        />
        {celebrates && <StoneSparks {...centre} ink={ink} size={loudness} />}
      </AutoScrollView>
      {props.footer}
    </View>
  );
}

type FadeSwapProps = {
  from: ReactNode;
  /** Replaces `from` as soon as it is set. */
  to: ReactNode;
  /** Fades. Otherwise the content is replaced at once. */
  live: boolean;
  height: number;
};

/** A slot whose content is replaced once. */
const FadeSwap = ({ from, to, live, height }: FadeSwapProps) => (
  <CrossFade content={to != null} fades={() => live} style={{ height }}>
    {(isSwapped) => (isSwapped ? to : from)}
  </CrossFade>
);

type HaloProps = ComponentProps<typeof Halo>;

/** The light behind a stone with something new in it. */
const StoneHalo = ({ live, ...place }: Omit<HaloProps, 'state'> & { live: boolean }) => (
  <Halo {...place} state={useLiveReveal(live)} />
);

type SparksProps = Pick<HaloProps, 'cx' | 'cy' | 'ink'> & { size: 'medium' | 'large' };

const StoneSparks = ({ cx, cy, ink, size }: SparksProps) => (
  <View style={[styles.origin, { left: cx, top: cy }]}>
    <SparkBurst burst={reveal.sparks[size]} ink={ink} />
  </View>
);

const styles = StyleSheet.create({
  frame: { flex: 1 },
  column: { paddingHorizontal: eventScreen.gutter, paddingBottom: eventScreen.minFooterGap },
  stone: { marginVertical: gap },
  origin: { position: 'absolute', pointerEvents: 'none' },
});
