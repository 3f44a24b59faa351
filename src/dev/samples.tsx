import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { openCase } from './openCase';

declare global {
  /** The states of the showcase page that is open. Tests walk through all of them. */
  var showcase: { names: readonly string[]; show: (name: string) => void } | undefined;
}

/** The state that a showcase page is in: the first one, or what `?sample=` names. */
export function useSample<Name extends string>(names: readonly Name[], first = names[0] as Name) {
  const { sample = first } = useLocalSearchParams<{ sample?: Name }>();
  const [shown, show] = useState<Name>(sample);
  useEffect(() => {
    globalThis.showcase = { names, show: (name) => show(name as Name) };
  }, [names]);
  return [shown, show] as const;
}

/** The cases of a page through which tests walk. It begins with the first one where its address names none. */
export function useWalkedCases(addresses: readonly string[]): void {
  const router = useRouter();
  const namesNone = Object.keys(useLocalSearchParams()).length === 0;
  const [first] = addresses;
  useEffect(() => {
    globalThis.showcase = { names: addresses, show: (address) => openCase(router, address) };
  }, [addresses, router]);
  useEffect(() => {
    if (namesNone && first) openCase(router, first);
  }, [namesNone, first, router]);
}

/** A page for tests alone: it leads through cases that have addresses elsewhere. */
export function Walk({ through }: { through: readonly string[] }) {
  useWalkedCases(through);
  return null;
}

type Props = { names: readonly string[]; onChoose: (name: string) => void };

/** Lets a person choose one. */
export const SampleNames = ({ names, onChoose }: Props) => (
  <View style={styles.names}>
    {names.map((name) => (
      <Press
        key={name}
        label={name}
        drawnHeight={type.caption.lineHeight}
        onPress={() => onChoose(name)}
      >
        <Text style={styles.name}>{name}</Text>
      </Press>
    ))}
  </View>
);

const styles = StyleSheet.create({
  names: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md, padding: space.md },
  name: { ...type.caption, color: colors.textMuted },
});
