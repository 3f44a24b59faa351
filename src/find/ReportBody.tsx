import { type ReactNode, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { getScannerLevelState } from '@/api/stores/scannerStore';
import type { ScanAnswer } from '@/contract/scan';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { deviceBodyOf } from '@/foundation/lookColors';
import { AutoScrollView } from '@/foundation/ui/AutoScrollView';
import { FindHeadline } from '@/reveal/FindHeadline';
import type { RevealState } from '@/reveal/revealState';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { findPosterWidth } from '@/tokens/dock';
import { findScreen } from '@/tokens/screens';
import { plainHeadlineOf } from './findHeadline';
import { plainPlate } from './findSlot';
import type { ReportPlateKey } from './reportTimeline';
import { FindAttribution } from './reveal/FindAttribution';
import { FindCardSlot } from './reveal/FindCardSlot';
import { FindPosterStage } from './reveal/FindPosterStage';
import { FindFifthPlate } from './summary/FindFifthPlate';
import { FindQuietLineSlot } from './summary/FindQuietLineSlot';
import { FindRow } from './summary/FindRow';
import type { FindRowPlate } from './summary/FindRowPlates';
import { LevelUpPlate } from './summary/LevelUpPlate';
import { SummaryLookPlate } from './summary/SummaryLookPlate';
import { SummaryWalkTaskRow } from './summary/SummaryWalkTaskRow';
import { type Report, useReport } from './useReport';
import type { ReportExits } from './useReportExits';

type Props = {
  answer: ScanAnswer;
  findShown: boolean;
  chargeShown: boolean;
  exits: ReportExits;
};

/** The find, and the rewards that came with it. A tap anywhere skips the animation. */
export function ReportBody({ answer, exits, ...shown }: Props) {
  const report = useReport(answer, shown);
  const [finished, setFinished] = useState(false);
  const played: RevealState = finished ? 'finished' : 'playing';
  const state = answer.replayed ? 'still' : played;
  const taps = useTapToFinish(() => setFinished(true), !answer.replayed);
  const plates = useMemo(() => platesOf(answer, report), [answer, report]);
  const { slot, timeline } = report;
  const poster = slot.kind === 'poster' ? slot : null;

  const openPoster = () => {
    if (poster?.open.to === 'card') exits.openCard(poster.open.id);
    else if (poster) exits.openAssemblies();
  };

  return (
    <BodyScroll {...taps}>
      <FindHeadline text={report.headline} state={state} />
      <View style={styles.poster}>
        <FindPosterStage
          slot={slot}
          width={report.posterWidth}
          mode={report.stageMode}
          stampSound={report.stampSound}
          nameDelay={report.nameDelay}
          finished={finished}
          onOpenPoster={openPoster}
        />
      </View>
      <FindAttribution text={poster?.attribution ?? null} />
      <FindRow
        state={state}
        enterAtMs={timeline.enterAtMs}
        accentAtMs={timeline.accentAtMs}
        plates={plates}
        album={report.album}
        study={report.study}
        studyName={poster?.poster.name}
        charge={report.charge}
        gainedXp={answer.scanner?.gainedXp}
      />
      <FindQuietLineSlot
        line={report.quietLine}
        state={state}
        enterAtMs={timeline.enterAtMs}
        onOpenCard={exits.openCard}
      />
    </BodyScroll>
  );
}

/**
 * Error fallback: shows the result without the records that failed to render. The scan is spent and
 * the find is already saved.
 */
export function PlainReportBody({ answer }: { answer: ScanAnswer }) {
  const { t } = useTranslation();
  return (
    <BodyScroll>
      <FindHeadline text={plainHeadlineOf(t, answer)} state="still" />
      <View style={styles.poster}>
        <FindCardSlot slot={plainPlate()} width={usePosterWidth()} onOpenPoster={() => {}} />
      </View>
    </BodyScroll>
  );
}

const usePosterWidth = () => findPosterWidth(useSafeAreaFrame(), useSafeAreaInsets());

function BodyScroll({ children, ...taps }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <AutoScrollView
      {...taps}
      style={styles.body}
      barPx={top}
      contentContainerStyle={[styles.content, { paddingTop: top + findScreen.top }]}
    >
      {children}
    </AutoScrollView>
  );
}

function platesOf(answer: ScanAnswer, report: Report): FindRowPlate[] {
  const { charge, walkTask, levelUp, look, timeline } = report;
  const disc = deviceBodyOf(answer.scanner ?? getScannerLevelState().scanner);
  const nodes: Record<ReportPlateKey, ReactNode> = {
    fifth: <FindFifthPlate stoneKey={charge.fifth?.stoneKey ?? null} />,
    walkTask: walkTask && <SummaryWalkTaskRow event={walkTask} />,
    level: levelUp && <LevelUpPlate up={levelUp} disc={disc} cover still flash />,
    look: look && <SummaryLookPlate look={look} />,
  };
  return timeline.plates.map(({ key, atMs }) => ({
    key,
    atMs,
    node: nodes[key],
    onShow: key === 'level' || key === 'look' ? hapticCelebrateSuccess : undefined,
  }));
}

const styles = StyleSheet.create({
  // The modal moves focus to this view, and browsers would draw a focus ring around it.
  body: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
  content: { paddingHorizontal: findScreen.gutter, paddingBottom: findScreen.minFooterGap },
  poster: { marginTop: findScreen.headlineGap },
});
