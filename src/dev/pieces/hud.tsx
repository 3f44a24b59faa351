import type { ReactElement } from 'react';
import { useWalkStore } from '@/api/stores/walkStore';
import { album, scanner, walkTask } from '@/api/testing/records';
import type { MeAnswer } from '@/contract/account';
import type { WeatherNow } from '@/contract/weather';
import type { WhereToLookTarget } from '@/contract/whereToLook';
import { Screen } from '@/foundation/ui/Screen';
import { openWhereToLook } from '@/goal/whereToLookStore';
import { NewbieWeekSheet } from '@/guidance/NewbieWeekSheet';
import { useWeatherNowStore } from '@/map/explore/weatherNowStore';
import { WhereToLook } from '@/map/goal/WhereToLook';
import { markFifthScanCoachShown } from '@/map/hud/fifthScanCoachStore';
import { type HudHint, useHudHint } from '@/map/hud/hudHintStore';
import { LiveMapHud } from '@/map/hud/LiveMapHud';
import { Case } from '../Case';
import { devKit } from '../cases/kitCases';
import { devWeek } from '../cases/newbieCases';

type Around = {
  weather?: WeatherNow;
  hint?: HudHint;
  goal?: WhereToLookTarget;
  /** The panel of the goal is open. */
  panel?: boolean;
  /** The current walk can be ended. */
  walk?: boolean;
};

/** Where the creature of the goal may be found. */
const goalPoints = {
  points: [850, 1200].map((distanceM) => ({ id: `at ${distanceM}`, lat: 0, lng: 0, distanceM })),
};

const display = (me: Partial<MeAnswer>, around: Around = {}) => {
  const { weather = null, hint = null, goal = null, panel = false, walk = false } = around;
  return (
    <Case
      me={me}
      answers={{
        'GET /v1/me/where-to-look/target': { target: goal },
        'GET /v1/where-to-look': goalPoints,
      }}
      prepare={() => {
        useWeatherNowStore.setState({ weather });
        useWalkStore.setState({ current: walk ? { canFinish: true } : null });
        useHudHint.setState({ open: hint });
        markFifthScanCoachShown();
        if (goal && panel) openWhereToLook(goal.taxonId, null);
      }}
    >
      <Screen>
        <LiveMapHud weatherRef={null} />
        <WhereToLook />
      </Screen>
    </Case>
  );
};

const levelOf = (level: number, totalXp: number) =>
  scanner(totalXp, {
    level,
    nextUnlocks: [
      { level: level + 1, kind: 'VIEW_RADIUS', viewRadiusM: 650 },
      { level: level + 1, kind: 'LOOK', place: 'frame', name: 'Copper' },
    ],
  });
const topLevel = scanner(40, { level: 20, nextLevelXp: null });

const usual: Partial<MeAnswer> = {
  scanner: levelOf(3, 40),
  album: album(4, { key: 'Eocene|ANY|EUR' }),
};
const crowded: Partial<MeAnswer> = {
  scanner: levelOf(12, 90),
  album: album(10, { key: 'Late Cretaceous|MARGINAL|EUR' }),
  scanCharge: { lit: 4, every: 5, stonePending: false },
};
const withKit = { ...crowded, starterKit: devKit(4) };

const frost: WeatherNow = { condition: 'CLEAR', temperatureC: -24.6 };
const fog: WeatherNow = { condition: 'FOG', temperatureC: null };
const suggested = { taxonId: 'ammonites', suggested: true };
const chosen = { taxonId: 'ammonites', suggested: false };

const scans = walkTask(1, { kind: 'scanNew' });
const kilometres = walkTask(0.8, { kind: 'walk', unit: 'km', target: 1.5 });
const inFrost = walkTask(0, { kind: 'weather', target: 1, reason: 'frost' });

/** The map's head-up display, for every kind of player. */
export const hud: Record<string, ReactElement> = {
  usual: display(usual),
  newcomer: display({ scanner: null, scanCharge: null }),
  task: display({ ...usual, walkTask: scans }),
  taskDone: display({ ...usual, walkTask: walkTask(3) }),
  taskOnWalk: display({ ...usual, walkTask: kilometres }, { walk: true }),
  weatherTask: display(
    { ...crowded, walkTask: inFrost },
    { walk: true, weather: frost, goal: suggested },
  ),
  fog: display(usual, { weather: fog }),
  crowded: display(withKit, { weather: frost, goal: chosen }),
  week: display(
    { ...withKit, newbieWeek: devWeek(3, { showOnMap: true }) },
    { weather: frost, goal: suggested },
  ),
  weekSheet: (
    <Case>
      <NewbieWeekSheet visible week={devWeek(3, { waiting: [3] })} onClose={() => {}} />
    </Case>
  ),
  suggested: display(usual, { goal: suggested }),
  suggestedPanel: display(usual, { goal: suggested, panel: true }),
  goalPanel: display(usual, { goal: chosen, panel: true }),
  levelHint: display(withKit, { weather: frost, hint: 'level' }),
  topLevel: display({ ...usual, scanner: topLevel }, { hint: 'level' }),
  chargeHint: display(usual, { hint: 'charge' }),
  weatherHint: display(withKit, { weather: frost, hint: 'weather' }),
};
