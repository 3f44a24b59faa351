import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Halo } from '@/reveal/Halo';
import { SparkBurst } from '@/reveal/SparkBurst';
import { reveal } from '@/tokens/reveal';
import { useLiveReveal } from './useCrustRequest';

type HaloProps = ComponentProps<typeof Halo>;

/** The light behind a stone with something new in it. */
export const StoneHalo = ({ live, ...place }: Omit<HaloProps, 'state'> & { live: boolean }) => (
  <Halo {...place} state={useLiveReveal(live)} />
);

type SparksProps = Pick<HaloProps, 'cx' | 'cy' | 'ink'> & { size: 'medium' | 'large' };

export const StoneSparks = ({ cx, cy, ink, size }: SparksProps) => (
  <View style={[styles.origin, { left: cx, top: cy }]}>
    <SparkBurst burst={reveal.sparks[size]} ink={ink} />
  </View>
);

const styles = StyleSheet.create({ origin: { position: 'absolute', pointerEvents: 'none' } });
