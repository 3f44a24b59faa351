import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { queryClient } from '@/api/queryClient';
import { POUCH_KEY, type PouchEntry } from '@/api/stores/pouchCache';
import { useScannerState } from '@/api/stores/scannerStore';
import type { ScannerState } from '@/contract/scanner';
import type { WalkSummary } from '@/contract/walks';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { AutoScrollView } from '@/foundation/ui/AutoScrollView';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { useTimeout } from '@/foundation/useTimeout';
import { ChainFooter } from '@/guidance/ChainFooter';
import { formatNumberDown } from '@/i18n/formatNumberDown';
import { localeOf } from '@/i18n/localeOf';
import { useLang } from '@/i18n/localeStore';
import type { Translate } from '@/i18n/translate';
import { Entrance } from '@/reveal/Entrance';
import { FindHeadline } from '@/reveal/FindHeadline';
import type { RevealState } from '@/reveal/revealState';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { eventScreen, radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { walkSummary } from '@/tokens/screens';
import { nextStep } from './nextStep';
import { AlbumsRow } from './rows/AlbumsRow';
import { CreaturesRow } from './rows/CreaturesRow';
import { HomeRow } from './rows/HomeRow';
import { KitRow } from './rows/KitRow';
import { NextGoalRow } from './rows/NextGoalRow';
import { PathRow } from './rows/PathRow';
import { TaskRow } from './rows/TaskRow';
import { XpRow } from './rows/XpRow';
import { summaryTimes } from './summaryTimes';
import { useSummaryExits } from './useSummaryExits';
import { useSummaryToTell } from './useSummaryToTell';

type Telling = { summary: WalkSummary; scanner: ScannerState | null };

/** Presents a finished walk, in four seconds at most. */
export function WalkSummaryScreen() {
  const summary = useSummaryToTell();
  const scanner = useScannerState();
  return <Screen>{summary && <Told summary={summary} scanner={scanner} />}</Screen>;
}

function Told({ summary, scanner }: Telling) {
  const { t, i18n } = useTranslation();
  const { top } = useSafeAreaInsets();
  const { follow, toGoal } = useSummaryExits();
  const times = summaryTimes(summary.albums);
  const { state, tapHandlers } = useTelling(times.endAt);
  useScreenBackKey(() => follow({ kind: 'map' }));

  const step = nextStep(summary.next, summary.starterKit, t, i18n.language);
  return (
    <>
      <View style={styles.body} {...tapHandlers}>
        <View style={[styles.head, { paddingTop: top + eventScreen.top }]}>
          <FindHeadline text={t('walkSummary.title')} state={state} />
          <SummaryRowIn index={0} state={state}>
            <Text style={styles.meta} numberOfLines={1}>
              {summaryMeta(t, i18n.language, summary)}
            </Text>
          </SummaryRowIn>
        </View>
        <AutoScrollView contentContainerStyle={styles.rows}>
          <Rows
            {...{ summary, scanner, times, state }}
            onPouch={() => follow({ kind: 'pouch' })}
            onGoal={toGoal}
          />
        </AutoScrollView>
      </View>
      <ChainFooter
        label={step.label}
        icon="play"
        onPress={() => follow(step.go)}
        link={{ label: t('walkSummary.toAlbum'), onPress: () => follow({ kind: 'album' }) }}
      />
    </>
  );
}

/** State of the presentation. A tap anywhere skips to its end. */
function useTelling(endAt: number) {
  const reduceMotion = useReduceMotion();
  const [still] = useState(reduceMotion);
  const [skipped, setSkipped] = useState(false);
  const [over, setOver] = useState(false);
  useTimeout(() => setOver(true), endAt);

  const ended = skipped || reduceMotion;
  const state: RevealState = still ? 'still' : ended ? 'finished' : 'playing';
  return { state, tapHandlers: useTapToFinish(() => setSkipped(true), !ended && !over) };
}

type RowsProps = Telling & {
  times: ReturnType<typeof summaryTimes>;
  state: RevealState;
  onPouch: () => void;
  onGoal: ReturnType<typeof useSummaryExits>['toGoal'];
};

function Rows({ summary, scanner, times, state, onPouch, onGoal }: RowsProps) {
  const { newCards, albums, xp, starterKit, walkTask, broughtHome, nextGoal, path } = summary;
  const { xpAt, kitAt, endAt, fills } = times;
  const studyReady = useReadySamples();
  const width = useWindowDimensions().width - 2 * (eventScreen.gutter + walkSummary.rowPad);
  const stones = broughtHome?.stones ?? 0;

  const rows: { name: string; row: ReactNode; plate: boolean; toldAtMs?: number }[] = [];
  const add = (name: string, row: ReactNode, plate = true, toldAtMs?: number) =>
    rows.push({ name, row, plate, toldAtMs });
  if (newCards.length > 0)
    add('creatures', <CreaturesRow cards={newCards} {...{ width, state }} />);
  if (albums.length > 0) add('albums', <AlbumsRow {...{ albums, fills, state }} />, false);
  if (xp && xp.gained > 0) add('xp', <XpRow {...{ xp, scanner, state }} atMs={xpAt} />, true, xpAt);
  if (starterKit) add('kit', <KitRow kit={starterKit} atMs={kitAt} state={state} />, true, kitAt);
  else if (walkTask) add('task', <TaskRow task={walkTask} />);
  if (stones > 0 || studyReady.length > 0) {
    add('home', <HomeRow {...{ stones, studyReady }} onPress={onPouch} />, false);
  }
  if (nextGoal) {
    const { taxonId, points } = nextGoal;
    const go = (silhouette: Parameters<typeof onGoal>[1]) => onGoal(taxonId, silhouette);
    add('nextGoal', <NextGoalRow {...{ taxonId, points }} onPress={go} />, false);
  }
  if (path.points.length > 0) {
    const atMs = walkSummary.fill.startMs;
    add('path', <PathRow {...{ path, width, state, atMs }} drawMs={endAt - atMs} />);
  }
  return rows.map(({ name, row, ...told }, index) => (
    <SummaryRowIn key={name} {...{ index, state }} {...told}>
      {row}
    </SummaryRowIn>
  ));
}

type Walk = Pick<WalkSummary, 'endedAt' | 'km' | 'points'>;

/** Date, distance and number of points: "May 1 · 1.4 km · points: 5". */
function summaryMeta(t: Translate, lang: string, { endedAt, km, points }: Walk): string {
  const end = new Date(endedAt);
  const isKnown = !Number.isNaN(end.getTime());
  const parts = [
    isKnown && end.toLocaleDateString(localeOf(lang), { day: 'numeric', month: 'short' }),
    km !== null && t('walkSummary.distance', { km: formatNumberDown(km, lang, 0, 1) }),
    points !== null && t('walkSummary.points', { count: points }),
  ];
  return parts.filter(Boolean).join(' · ');
}

type SummaryRowInProps = {
  index: number;
  state: RevealState;
  /** When the row's own animation starts, in milliseconds after the screen has opened. */
  toldAtMs?: number;
  /** Gives the row its own background. */
  plate?: boolean;
  children: ReactNode;
};

const { staggerMs, inMs, rise } = reveal.summaryRows;

/** Fades a row in after the rows above it. */
function SummaryRowIn({ index, state, toldAtMs, plate = false, children }: SummaryRowInProps) {
  return (
    <Entrance
      passing
      {...{ state, inMs, rise }}
      delayMs={index * staggerMs}
      seenAtMs={state === 'playing' && toldAtMs !== undefined ? toldAtMs : null}
      style={plate && styles.plate}
    >
      {children}
    </Entrance>
  );
}

/**
 * Names of the creatures that were ready to study, according to the cached pouch when the screen
 * opened.
 */
function useReadySamples(): readonly string[] {
  const lang = useLang();
  const [names] = useState(() => {
    const held = queryClient.getQueryData<PouchEntry>([...POUCH_KEY, lang]);
    const samples = held?.pouch?.samples ?? [];
    return samples.filter(({ ready }) => ready).map(({ name }) => name);
  });
  return names;
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  head: { paddingHorizontal: eventScreen.gutter, gap: walkSummary.metaGap },
  meta: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  rows: {
    gap: walkSummary.rowGap,
    paddingTop: walkSummary.rowsTop,
    paddingBottom: eventScreen.minFooterGap,
    paddingHorizontal: eventScreen.gutter,
  },
  plate: {
    padding: walkSummary.rowPad,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
});
