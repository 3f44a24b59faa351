import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { WhileAway } from '@/collection/whileAway/WhileAway';
import { SaveAlbumAskHost } from '@/signIn/SaveAlbumAskHost';
import { coversMap, useScanRun } from './explore/scanRunStore';
import { WhereToLook } from './goal/WhereToLook';
import { ScanReport } from './ScanReport';
import { ScanScene } from './ScanScene';
import { SelectedPointSheet } from './sheet/SelectedPointSheet';

/** What opens over the map when the player, or a scan, asks for it. */
export function MapOverlays({ hasMap }: { hasMap: boolean }) {
  return (
    <>
      <SelectedPointSheet />
      {hasMap && <WhereToLook />}
      <ScanScene />
      <ScanReport />
      <SaveAlbumAsk />
      <WhileAway />
      <BadgeUpHost />
    </>
  );
}

const SaveAlbumAsk = () => <SaveAlbumAskHost suppressed={useScanRun(coversMap)} />;
