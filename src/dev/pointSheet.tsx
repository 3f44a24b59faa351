import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { MapPointActionSheet } from '@/map/sheet/MapPointActionSheet';
import { testReading } from '@/points/testPoint';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { pointSamples } from './pointSheetSamples';

type Phase = 'idle' | 'sweep' | 'latch';
const phases: Record<Phase, Phase> = { idle: 'sweep', sweep: 'latch', latch: 'idle' };
const tabBar = 76;

/** The point sheet over an empty map, for every kind of point: `?sample=tide`. */
export function PointSheet() {
  const { sample = 'unread' } = useLocalSearchParams<{ sample?: string }>();
  const [chosen, setChosen] = useState(sample);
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
        <View style={styles.names}>
          {Object.keys(pointSamples).map((name) => (
            <Text key={name} style={styles.name} onPress={() => setChosen(name)}>
              {name}
            </Text>
          ))}
          <Text style={styles.name} onPress={scanNext}>
            [{phase}]
          </Text>
        </View>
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

const styles = StyleSheet.create({
  names: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md, padding: space.md },
  name: { ...type.caption, color: colors.textMuted },
});
