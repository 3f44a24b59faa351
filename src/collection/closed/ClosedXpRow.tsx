import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { getScannerLevelState, useScannerState } from '@/api/stores/scannerStore';
import { LevelPlate } from '@/find/summary/LevelPlate';
import { LevelUpPlate } from '@/find/summary/LevelUpPlate';
import { deviceBodyOf } from '@/foundation/lookColors';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { reveal } from '@/tokens/reveal';

/** The new level from this scan, as it was when the screen opened. */
export function useClosingLevelUp() {
  const [levelUp] = useState(() => {
    const up = getScannerLevelState().levelUp;
    return up?.source === 'scan' && up.level > up.levelBefore ? up : null;
  });
  return levelUp;
}

const { inMs, rise } = reveal.summaryRows;

type Props = {
  levelUp: ReturnType<typeof useClosingLevelUp>;
  gainedXp: number | null;
  state: RevealState;
};

/** The scanner's new level, or else the XP gained. */
export function ClosedXpRow({ levelUp, gainedXp, state }: Props) {
  const { t } = useTranslation();
  const scanner = useScannerState();
  const disc = deviceBodyOf(scanner);
  const plate = { disc, cover: true, still: state === 'finished' };
  const xp = scanner && gainedXp !== null && gainedXp > 0 ? gainedXp : null;
  return (
    <Entrance state={state} inMs={inMs} rise={rise} style={styles.fill}>
      {levelUp && <LevelUpPlate {...plate} up={levelUp} flash={state === 'playing'} />}
      {!levelUp && scanner && xp !== null && (
        <LevelPlate {...plate} level={scanner.level} title={t('albumClosed.xp', { xp })} />
      )}
    </Entrance>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
