import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { applyScanAlbum } from '@/api/stores/albumStore';
import { applyScannerProgress } from '@/api/stores/scannerStore';
import { applyWalkTaskAction } from '@/api/stores/walkTaskStore';
import type { ScanAnswer } from '@/contract/scan';
import { ScanResultModal } from '@/find/ScanResultModal';
import { colors } from '@/tokens/palette';
import { reportSamples } from './reportSamples';
import { SampleNames, useSample } from './samples';

const names = Object.keys(reportSamples);

/** The answer moves the player's stores before it is reported, as every answer does. */
function answered(name: string, again: boolean): ScanAnswer | null {
  const sample = reportSamples[name];
  if (!sample) return null;
  const answer = { ...sample, replayed: sample.replayed || again };
  const { replayed } = answer;
  applyScanAlbum(answer.album, { replayed });
  applyScannerProgress(answer.scanner, { source: 'scan', replayed });
  applyWalkTaskAction(answer.walkTask, { source: 'scan', replayed });
  return answer;
}

/** The report of a scan, for every kind of answer: `?sample=levelUp`; `?again=1` as it is told again. */
export function ReportSheet() {
  const [sample, setSample] = useSample(names, '');
  const isAgain = useLocalSearchParams().again !== undefined;
  const [result, setResult] = useState<ScanAnswer | null>(null);
  useEffect(() => setResult(answered(sample, isAgain)), [sample, isAgain]);
  const close = () => setSample('');
  return (
    <>
      <View style={styles.ground}>
        <SampleNames names={names} onChoose={setSample} />
      </View>
      <ScanResultModal
        visible={result !== null}
        result={result}
        ctaState={{
          kind: 'toPoint',
          targetId: 'p2',
          distanceM: 250,
          revived: false,
          reason: null,
        }}
        onFollowCta={close}
        onClose={close}
      />
    </>
  );
}

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.bg } });
