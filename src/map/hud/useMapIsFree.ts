import { useIsFocused } from 'expo-router';
import { hasBadgeUps, useBadgeUps } from '@/badges/badgeUpStore';
import { useIsLaidOver } from '@/foundation/laidOverStore';
import { isScanning, useScanRun } from '../explore/scanRunStore';
import { useHudHint } from './hudHintStore';

/**
 * Nothing else asks for the player's eyes: what the map shows of its own accord, such as a tip, waits for
 * this, so that no two of them come at once.
 */
export function useMapIsFree(): boolean {
  const focused = useIsFocused();
  const scanning = useScanRun((run) => isScanning(run) || run.late.length > 0);
  const laidOver = useIsLaidOver();
  const badgesCome = useBadgeUps(hasBadgeUps);
  const explaining = useHudHint((hints) => hints.open !== null);
  return focused && !(scanning || laidOver || badgesCome || explaining);
}
