import { memo, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { eraFieldColor } from '@/cards/eraColors';
import { initial } from '@/collection/album/albumSlots';
import { CellFigure } from '@/collection/album/CellFigure';
import type { Silhouette } from '@/contract/card';
import type { StudyAnswer } from '@/contract/pouch';
import { STUDY_TOP_STEP } from '@/contract/studyTopStep';
import { FindFooter } from '@/find/reveal/FindFooter';
import { useAnnouncement } from '@/foundation/announce';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { useScreenReader } from '@/foundation/screenReader';
import { soundCelebrateAssembled, soundUiTick } from '@/foundation/sounds';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useFactLine } from '@/study/FactWords';
import { StoneBeforeLines } from '@/study/StoneLines';
import type { StoneLoudness } from '@/study/stoneResult';
import {
  STUDY_CELLS_AT_MS,
  studyBlockHeight,
  studyLoudness,
  studyNextCount,
  studyRevealEndMs,
  studySceneSize,
} from '@/study/studyRules';
import { useCrustReveal } from '@/study/useCrustRequest';
import { colors, type } from '@/tokens/palette';
import { reveal as times } from '@/tokens/reveal';
import { study } from '@/tokens/screens';
import { StoneFrame } from '../StoneFrame';
import { StudyFactLines, StudyRow } from './StudyRow';
import { type StudySource, useStudyRequest } from './useStudyRequest';

type Props = {
  cardId: string;
  source: StudySource;
  /** False once another scene replaces this one. */
  active: boolean;
  onGone: () => void;
  onMore: (cardId: string) => void;
  onTray: () => void;
  onCard: () => void;
  onMap: () => void;
};

/**
 * One creature in its stone. The player rubs the crust off, and the creature gets a star and a
 * fact.
 */
export function StudyScene({ cardId, source, active, onGone, onMore, ...ways }: Props) {
  const { t } = useTranslation();
  const s = useFontScale();
  const size = studySceneSize(useWindowDimensions(), useSafeAreaInsets(), s);
  const request = useStudyRequest({ cardId, source, active, onGone });
  const { known, answer, failed } = request;
  const reveal = useStudyReveal(answer, () => source.seen?.(cardId));
  const { shown, loudness, live, finished } = reveal;

  const isWhole = (shown?.step ?? 0) >= STUDY_TOP_STEP;
  const newTitle = t(isWhole ? 'study.result.title.step3' : 'study.result.title.step2');
  const missing = shown ? studyNextCount(shown) : 0;
  const next = shown?.nextReady ?? null;
  const fact = useFactLine(shown?.fact);
  const rubHint = t(useScreenReader() ? 'study.scene.tapHint' : 'study.scene.rubHint');
  useAnnouncement(failed ? t('study.scene.offline') : shown && `${newTitle} ${fact.whole}`);

  return (
    <StoneFrame
      size={size}
      ink={known?.eraInk ? eraFieldColor(known.eraInk) : colors.surfaceHigh}
      title={t('study.scene.title')}
      newTitle={newTitle}
      stone={{
        inside: known && (
          <StudyFigure
            figure={known.figure}
            name={known.name}
            width={size.width}
            ink={known.figureInk}
          />
        ),
        a11yLabel: known?.name ?? t('study.scene.title'),
        a11yHint: shown ? undefined : rubHint,
      }}
      request={request}
      reveal={reveal}
      canRub={known !== null}
      linesHeight={studyBlockHeight(s)}
      before={
        <StoneBeforeLines
          first={t(failed ? 'study.scene.offline' : 'study.scene.willOpen')}
          second={failed ? t('study.scene.offlineHint') : rubHint}
        />
      }
      result={
        <StudyFactLines
          text={fact.text}
          source={fact.sourced ? t('study.source') : null}
          muted={fact.none}
          live={live}
          s={s}
          onOverflow={fact.onOverflow}
        />
      }
      row={
        <StudyRow
          known={known}
          result={shown}
          live={live}
          finished={finished}
          pulse={loudness === 'large'}
        />
      }
      quiet={missing > 0 ? t('study.result.next', { count: missing }) : null}
      footer={
        shown ? (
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
        )
      }
    />
  );
}

type StudyFigureProps = {
  figure: Silhouette | null;
  name: string;
  /** Width of the surrounding stone. */
  width: number;
  ink: string;
};

/** The creature's silhouette inside its stone, or the first letter of its name. */
const StudyFigure = memo(function StudyFigure({ figure, name, width, ink }: StudyFigureProps) {
  const { figureRatio } = study.scene;
  const uri = resolveAssetUrl(silhouetteImageUrl(figure, width * figureRatio));
  return (
    <CellFigure
      key={uri}
      uri={uri}
      side={width}
      ratio={figureRatio}
      ink={ink}
      fallback={initial(name)}
      letterStyle={type.display}
    />
  );
});

/** Reveals the new star. `onSeen` is called when the reveal starts. */
function useStudyReveal(answer: StudyAnswer | null, onSeen: () => void) {
  const reveal = useCrustReveal(answer, studyLoudness, studyRevealEndMs);
  const { shown, loudness } = reveal;
  const seen = useEffectEvent(onSeen);
  useEffect(() => {
    if (!shown) return;
    seen();
    return playSoon(loudness);
  }, [shown, loudness]);
  return reveal;
}

/** Plays haptics and sound even if the player has skipped to the end. */
function playSoon(loudness: StoneLoudness): () => void {
  const isLarge = loudness === 'large';
  const play = () => {
    if (!isLarge) return soundUiTick();
    hapticCelebrateSuccess();
    soundCelebrateAssembled();
  };
  const timer = setTimeout(play, isLarge ? times.halo.startMs : STUDY_CELLS_AT_MS);
  return () => clearTimeout(timer);
}
