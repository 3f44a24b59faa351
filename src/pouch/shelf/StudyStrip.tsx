import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { segStrip } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';

const steps = Array.from({ length: homeCall.shelfCell.steps }, (_, step) => step);

export const StudyStrip = memo(function StudyStrip({ level }: { level: number }) {
  return (
    <View style={styles.strip}>
      {steps.map((step) => (
        <View key={step} style={[styles.step, step < level && styles.reached]} />
      ))}
    </View>
  );
});

const { height, gap, radius } = segStrip;

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', height, gap },
  step: { flex: 1, borderRadius: radius, backgroundColor: colors.xpTrack },
  reached: { backgroundColor: colors.text },
});
