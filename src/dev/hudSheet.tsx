import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { applyMeAlbum } from '@/api/stores/albumStore';
import {
  applyMeNewbieWeek,
  consumeNewbieFill,
  newbieWeekReadTicket,
} from '@/api/stores/newbieWeekStore';
import { applyMeScanCharge } from '@/api/stores/scanChargeStore';
import { applyScannerState } from '@/api/stores/scannerStore';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useWalkStore } from '@/api/stores/walkStore';
import { applyMeWalkTask, walkTaskReadTicket } from '@/api/stores/walkTaskStore';
import { album, look, scanner, walkTask } from '@/api/testing/records';
import type { WalkTask } from '@/contract/walks';
import type { WeatherNow } from '@/contract/weather';
import type { WhereToLookTarget } from '@/contract/whereToLook';
import { Screen } from '@/foundation/ui/Screen';
import { WHERE_TO_LOOK_TARGET_KEY } from '@/goal/whereToLookQuery';
import { closeWhereToLook, openWhereToLook } from '@/goal/whereToLookStore';
import { useWeatherNowStore } from '@/map/explore/weatherNowStore';
import { WhereToLook } from '@/map/goal/WhereToLook';
import { markFifthScanCoachShown } from '@/map/hud/fifthScanCoachStore';
import { type HudHint, useHudHint } from '@/map/hud/hudHintStore';
import { LiveMapHud } from '@/map/hud/LiveMapHud';
import { devKit } from './cases/kitCases';
import { devWeek } from './cases/newbieCases';
import { SampleNames, useSample } from './samples';

type Sample = {
  totalXp?: number;
  level?: number;
  lit?: number;
  album?: { key: string; x: number };
  weather?: WeatherNow;
  /** How many of the first goals are reached. */
  kit?: number;
  task?: Partial<WalkTask>;
  /** The walk under way can be ended. */
  walk?: boolean;
  hint?: HudHint;
  goal?: WhereToLookTarget;
  /** Days of the first week. */
  week?: number;
  /** The panel of the goal is open. */
  panel?: boolean;
};

const frost: WeatherNow = { condition: 'CLEAR', temperatureC: -24.6 };
const usual: Sample = { totalXp: 40, lit: 2, album: { key: 'Eocene|ANY|EUR', x: 4 } };
const crowded: Sample = {
  kit: 4,
  totalXp: 90,
  level: 12,
  lit: 4,
  album: { key: 'Late Cretaceous|MARGINAL|EUR', x: 10 },
  weather: frost,
};

const weatherTask: Partial<WalkTask> = { kind: 'weather', target: 1, reason: 'frost' };

const suggested = { taxonId: 'ammonites', suggested: true };
const chosen = { taxonId: 'ammonites', suggested: false };

const samples: Record<string, Sample> = {
  usual,
  newcomer: {},
  task: { ...usual, task: { kind: 'scanNew', progress: 1, target: 3 } },
  taskDone: { ...usual, task: { progress: 3, target: 3, done: true } },
  taskOnWalk: {
    ...usual,
    walk: true,
    task: { kind: 'walk', unit: 'km', progress: 0.8, target: 1.5 },
  },
  weatherTask: { ...crowded, kit: undefined, walk: true, task: weatherTask, goal: suggested },
  fog: { ...usual, weather: { condition: 'FOG', temperatureC: null } },
  crowded: { ...crowded, goal: chosen },
  week: { ...crowded, goal: suggested, week: 3 },
  suggested: { ...usual, goal: suggested },
  suggestedPanel: { ...usual, goal: suggested, panel: true },
  goalPanel: { ...usual, goal: chosen, panel: true },
  levelHint: { ...crowded, hint: 'level' },
  topLevel: { ...usual, level: 20, hint: 'level' },
  chargeHint: { ...usual, hint: 'charge' },
  weatherHint: { ...crowded, hint: 'weather' },
};
const names = Object.keys(samples);

/** The head-up display of the map, for every kind of player: `?sample=crowded`. */
export function HudSheet() {
  const [name, setName] = useSample(names);
  useEffect(() => show(samples[name] ?? {}), [name]);
  return (
    <QueryProvider>
      <Screen>
        <LiveMapHud weatherRef={null} />
        <WhereToLook />
        <View style={styles.names}>
          <SampleNames names={names} onChoose={setName} />
        </View>
      </Screen>
    </QueryProvider>
  );
}

function show({
  totalXp,
  level = 3,
  lit,
  weather,
  kit,
  hint,
  goal,
  task,
  ...sample
}: Sample): void {
  const isTop = level === 20;
  const unlocks = [
    { level: level + 1, kind: 'VIEW_RADIUS' as const, viewRadiusM: 650 },
    { level: level + 1, kind: 'LOOK' as const, place: 'frame' as const, name: 'Copper' },
  ];
  const record =
    totalXp === undefined
      ? null
      : scanner(totalXp, {
          level,
          deviceLook: look('plain'),
          nextLevelXp: isTop ? null : 100,
          nextUnlocks: isTop ? [] : unlocks,
        });
  applyScannerState(null, 0);
  applyScannerState(record, 0);
  applyMeScanCharge(lit === undefined ? null : { lit, every: 5, stonePending: false }, 0);
  applyMeAlbum(sample.album ? album(sample.album.x, sample.album) : null, 0);
  useStarterKitStore.setState({ kit: kit === undefined ? null : devKit(kit) });
  applyMeWalkTask(task ? walkTask(0, task) : null, walkTaskReadTicket());
  useWalkStore.setState({ current: sample.walk ? { canFinish: true } : null });
  consumeNewbieFill();
  applyMeNewbieWeek(
    sample.week === undefined ? null : devWeek(sample.week, { showOnMap: true }),
    newbieWeekReadTicket(),
  );
  useWeatherNowStore.setState({ weather: weather ?? null });
  queryClient.setQueryData(WHERE_TO_LOOK_TARGET_KEY, { available: true, target: goal ?? null });
  if (goal && sample.panel) openWhereToLook(goal.taxonId, null);
  else closeWhereToLook();
  markFifthScanCoachShown();
  useHudHint.setState({ open: hint ?? null });
}

/** Below all that the display can lay over the map. */
const styles = StyleSheet.create({ names: { marginTop: 320 } });
