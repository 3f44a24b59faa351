import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { eraFieldColor } from '@/cards/eraColors';
import { FindFooter } from '@/find/reveal/FindFooter';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { useSaid } from '@/foundation/say';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { FindHeadline } from '@/reveal/FindHeadline';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { FadeSwap } from '@/study/FadeSwap';
import { StoneBody } from '@/study/StoneBody';
import { StoneCrust } from '@/study/StoneCrust';
import { StoneHalo, StoneSparks } from '@/study/StoneLight';
import { StoneBeforeLines, StoneQuietLine } from '@/study/StoneLines';
import { stoneQuietHeight } from '@/study/stoneSize';
import { studyFactText } from '@/study/studyFactText';
import {
  STUDY_TOP_STEP,
  studyBlockHeight,
  studyLandsAtMs,
  studyNextCount,
  studySceneSize,
} from '@/study/studyRules';
import { colors, lineHeight } from '@/tokens/palette';
import { findScreen, homeCall, study } from '@/tokens/screens';
import { StoneStars } from './StoneStars';
import { StudyFactLines } from './StudyFactLines';
import { StudyFigure } from './StudyFigure';
import { StudyRow } from './StudyRow';
import type { StudySource } from './studySource';
import { useStudyRequest } from './useStudyRequest';
import { useStudyReveal } from './useStudyReveal';

type Props = {
  cardId: string;
  source: StudySource;
  /** Another scene takes its place. */
  leaving: boolean;
  onGone: () => void;
  onMore: (cardId: string) => void;
  onTray: () => void;
  onCard: () => void;
  onMap: () => void;
};

/** One creature in its stone: the player rubs it free, and it gets a star and tells something of itself. */
export function StudyScene({ cardId, source, leaving, onGone, onMore, ...ways }: Props) {
  const { t, i18n } = useTranslation();
  const frame = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const reduceMotion = useReduceMotion();
  const s = useFontScale(study.maxFontScale);
  const request = useStudyRequest({ cardId, source, leaving, onGone });
  const { known, answer, failed } = request;
  const reveal = useStudyReveal(answer, () => source.seen(cardId));
  const { shown, loudness, live, state } = reveal;
  const taps = useTapToFinish(reveal.finish, live);

  const size = studySceneSize(frame, insets, s);
  const centre = {
    cx: frame.width / 2,
    cy: insets.top + top + lineHeight.display + stoneGap + size.height / 2,
  };
  const paint = known?.eraInk ? eraFieldColor(known.eraInk) : colors.surfaceHigh;
  const celebrates = live && !reduceMotion && loudness !== 'quiet';
  const title = t(`study.result.title.${(shown?.step ?? 2) >= STUDY_TOP_STEP ? 'step3' : 'step2'}`);
  const missing = shown ? studyNextCount(shown) : 0;
  const next = shown?.nextReady ?? null;
  const fact = shown && studyFactText(t, shown.fact, { language: i18n.language });
  useSaid(failed ? t('study.scene.offline') : fact && `${title} ${fact.text}`);

  return (
    <View style={styles.scene} {...taps}>
      {shown && loudness === 'large' && (
        <StoneHalo {...centre} width={size.width} ink={paint} live={live} />
      )}
      <View style={[styles.column, { paddingTop: insets.top + top }]}>
        <FadeSwap
          height={lineHeight.display}
          live={live}
          from={<FindHeadline text={t('study.scene.title')} state="still" />}
          to={shown && <FindHeadline text={title} state="still" />}
        />
        <View style={styles.stone}>
          <StoneBody
            {...size}
            paint={paint}
            glint={celebrates && loudness === 'large'}
            inside={
              known && (
                <StudyFigure
                  figure={known.figure}
                  name={known.name}
                  width={size.width}
                  ink={known.figureInk}
                  wakesAtMs={shown && studyLandsAtMs(loudness)}
                />
              )
            }
            crust={
              !reveal.crustGone && (
                <StoneCrust
                  {...size}
                  paint={paint}
                  allowAll={answer !== null}
                  enabled={known !== null && !reveal.cleared}
                  sweepToken={request.sweepToken}
                  resetToken={request.resetToken}
                  onTouch={request.touch}
                  onCleared={reveal.clear}
                />
              )
            }
            a11yLabel={known?.name ?? t('study.scene.title')}
            a11yHint={shown ? undefined : t('study.scene.rubHint')}
          />
          {shown && (
            <StoneStars
              step={shown.step}
              state={state}
              landsAtMs={studyLandsAtMs(loudness)}
              still={reduceMotion}
            />
          )}
        </View>
        <FadeSwap
          height={studyBlockHeight(s)}
          live={live}
          from={
            <StoneBeforeLines
              first={t(failed ? 'study.scene.offline' : 'study.scene.willOpen')}
              second={t(failed ? 'study.scene.offlineHint' : 'study.scene.rubHint')}
            />
          }
          to={shown && <StudyFactLines fact={shown.fact} live={live} s={s} />}
        />
        <StudyRow known={known} result={shown} state={state} pulse={loudness === 'large'} />
        <FadeSwap
          height={stoneQuietHeight(s) + findScreen.quietGap}
          live={live}
          from={null}
          to={
            shown && (
              <StoneQuietLine
                text={missing > 0 ? t('study.result.next', { count: missing }) : null}
                height={stoneQuietHeight(s)}
              />
            )
          }
        />
      </View>
      {shown ? (
        <FindFooter
          primaryLabel={t(next ? 'study.result.more' : 'home.tray.toMap')}
          primaryIcon={next ? undefined : 'map'}
          onPrimary={next ? () => onMore(next) : ways.onMap}
          toMapLabel={t('home.result.toTray')}
          onClose={ways.onTray}
          shareLabel={t('study.result.toCard')}
          shareIcon="albums-outline"
          onShare={ways.onCard}
        />
      ) : (
        <FindFooter
          primaryLabel={t(failed ? 'home.tray.retry' : 'study.action')}
          primaryWaiting={request.waits}
          onPrimary={request.study}
          toMapLabel={t('home.result.toTray')}
          onClose={ways.onTray}
        />
      )}
      {celebrates && <StoneSparks {...centre} ink={paint} size={loudness} />}
    </View>
  );
}

const { top } = findScreen;
const stoneGap = homeCall.stone.gap;

const styles = StyleSheet.create({
  scene: { flex: 1 },
  column: { flex: 1, overflow: 'hidden', paddingHorizontal: findScreen.gutter },
  stone: { marginVertical: stoneGap },
});
