import { useIsFocused } from 'expo-router';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { WhileAway } from '@/collection/whileAway/WhileAway';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { SaveAlbumAskHost } from '@/signIn/SaveAlbumAskHost';
import { useMapChainLauncher } from './chain/useMapChainLauncher';
import { coversMap, useScanRun } from './explore/scanRunStore';
import { WhereToLook } from './goal/WhereToLook';
import { LowTideOfferHost } from './LowTideOfferHost';
import { ScanReport } from './ScanReport';
import { ScanScene } from './ScanScene';
import { SelectedPointSheet } from './sheet/SelectedPointSheet';

export function MapOverlays({ hasMap }: { hasMap: boolean }) {
  return (
    <ErrorBoundaryPerChild>
      <SelectedPointSheet />
      {hasMap && <WhereToLook />}
      <ScanScene />
      <ScanReport />
      <SaveAlbumAsk />
      <LowTideOfferHost />
      <WhileAway />
      <Chain />
      <BadgeUpHost />
    </ErrorBoundaryPerChild>
  );
}

function SaveAlbumAsk() {
  const inView = useIsFocused();
  const isScanned = useScanRun(coversMap);
  return <SaveAlbumAskHost suppressed={!inView || isScanned} />;
}

function Chain() {
  useMapChainLauncher();
  return null;
}
