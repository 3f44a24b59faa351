import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { grainShapes } from '@/cards/grainShapes';
import { rockStyle, rocks } from '@/cards/rockCatalogue';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { testPaleo, testPoint } from '@/points/testPoint';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

const marksOf = (rockKey: string) => grainShapes[rockStyle(rockKey).geometry].length;
/** So many marks follow the finger at once. */
const [densest = ''] = Object.keys(rocks).sort((a, b) => marksOf(b) - marksOf(a));

const point = testPoint('dense', {
  paleo: testPaleo({ rockKey: densest, environment: 'COASTAL_DELTAIC' }),
});
const nothing = () => {};
const start = 'Sweep';

/** A sweep over the densest rock. Its answer never comes, so that it goes on for as long as one likes. */
export function SweepPlay() {
  const [sweeps, setSweeps] = useState(0);
  const [open, setOpen] = useState(false);
  return (
    <QueryProvider>
      <View style={styles.screen}>
        <KeyButton
          label={start}
          onPress={() => {
            setSweeps(sweeps + 1);
            setOpen(true);
          }}
        />
        {open && (
          <ScanSceneHost
            key={sweeps}
            point={point}
            result={null}
            scanFailed={false}
            scanFailure={null}
            onFirstPass={nothing}
            onDone={nothing}
            onClose={() => setOpen(false)}
            onRevealed={nothing}
            onChargeShown={nothing}
          />
        )}
      </View>
    </QueryProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end', padding: space.lg, backgroundColor: colors.bg },
});
