import { useLayoutEffect } from 'react';

type Props = { onDone: (outcome: 'map') => void };

/**
 * The first-run introduction. It has no pages yet, so a first start goes straight on to the map; the
 * flag of the seen introduction stays unset, and nobody misses the pages once they are here.
 */
export function OnboardingFlow({ onDone }: Props) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: ends once, however often the owner draws, and before an empty screen is seen
  useLayoutEffect(() => onDone('map'), []);
  return null;
}
