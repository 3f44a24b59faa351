import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StoneRock } from '@/contract/pouch';
import { StoneShade } from './StoneShade';
import { crustFill } from './stoneRock';
import { stoneBox } from './stoneShape';

type Props = { width: number; rock: StoneRock | null };

/** A small stone icon, in the colour of its rock's era. */
export const Pebble = memo(function Pebble({ width, rock }: Props) {
  return (
    <View style={[styles.pebble, stoneBox(width), { backgroundColor: crustFill(rock) }]}>
      <StoneShade />
    </View>
  );
});

const styles = StyleSheet.create({ pebble: { overflow: 'hidden', pointerEvents: 'none' } });
