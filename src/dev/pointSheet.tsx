import { useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { Screen } from '@/foundation/ui/Screen';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { MapPointActionSheet } from '@/map/sheet/MapPointActionSheet';
import { testReading } from '@/points/testPoint';
import { pointSamples } from './pointSheetSamples';
import { SampleNames, useSample } from './samples';

type Phase = 'idle' | 'sweep' | 'latch';
const phases: Record<Phase, Phase> = { idle: 'sweep', sweep: 'latch', latch: 'idle' };
const tabBar = 76;
const names = Object.keys(pointSamples);

/** The point sheet over an empty map, for every kind of point: `?sample=tide`. */
export function PointSheet() {
  const [chosen, setChosen] = useSample(names);
  const [phase, setPhase] = useState<Phase>('idle');
  const [startedAt, setStartedAt] = useState(0);
  const [route, setRoute] = useState(false);
  const shown = pointSamples[chosen];
  const scanNext = () => {
    setPhase(phases[phase]);
    if (phase === 'idle') setStartedAt(Date.now());
  };

  return (
    <QueryProvider>
      <Screen sheetInset={tabBar}>
        <SampleNames names={names} onChoose={setChosen} />
        {shown && (
          <MapPointActionSheet
            key={chosen}
            selected={shown.point}
            reading={testReading(shown.state ?? 'NOT_STARTED')}
            canScan={shown.fixKnown !== false && shown.place?.inRange === true}
            place={shown.place ?? null}
            fixKnown={shown.fixKnown ?? true}
            isScanPending={false}
            scanPhase={phase}
            sweepStartedAt={startedAt}
            onScan={scanNext}
            scanLocked={shown.locked}
            onNext={() => setChosen('unread')}
            onClose={() => setChosen('')}
            bottomInset={tabBar}
            routeLineVisible={route}
            onToggleRouteLine={() => setRoute(!route)}
          />
        )}
      </Screen>
      <ToastHost />
    </QueryProvider>
  );
}
