import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EnvironmentCode } from '@/contract/card';
import { sceneTint } from '@/foundation/sceneTint';
import { motifNodes } from '@/scan/sweep/Motifs';
import { scene, sceneMotifs } from '@/scan/sweep/sceneGrammar';
import { stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

export const skyShare = scene.sky.horizonY;

type Props = { environment: EnvironmentCode; width: number; height: number };

/** The world that the rock comes from, above the horizon. */
export const PlaceSky = memo(function PlaceSky({ environment, width, height }: Props) {
  return (
    <View style={{ width, height }}>
      {motifNodes(sceneMotifs[environment], width, height, colors.plateKnockout)}
      <View style={styles.horizon} />
    </View>
  );
});

const styles = StyleSheet.create({
  horizon: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -stroke.strong / 2,
    height: stroke.strong,
    backgroundColor: sceneTint(colors.plateKnockout, scene.sky.horizonAlpha),
  },
});
