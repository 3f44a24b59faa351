import { useEffect, useState } from 'react';
import {
  applyScannerProgress,
  dismissScannerLevelUp,
  dismissScannerLooksGained,
  getScannerLevelState,
} from '@/api/stores/scannerStore';
import { ScanResultModal } from '@/find/ScanResultModal';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { setDevAlbumClosed } from '../cases/albumClosedCase';
import type { FindFixture } from '../cases/findFixtures';
import { allFindFixtures } from '../cases/scanExtraFixtures';
import { ShowcasePage } from '../ShowcasePage';
import { useChargeOf } from './useChargeOf';

/** Sets the state that the report shows in addition to the find, and the screens that follow it. */
function prepare({ result, closedNextY, looksGained }: FindFixture): void {
  dismissScannerLevelUp();
  dismissScannerLooksGained();
  const { album, scanner = null } = result;
  if (result.status === 'card' && album?.closedNow) {
    setDevAlbumClosed(album, scanner, closedNextY);
  }
  const known = getScannerLevelState().scanner ?? scanner;
  if (!looksGained || !known) return;
  applyScannerProgress(
    { ...known, gainedXp: 0, levelBefore: known.level, unlocked: [], looksGained },
    { source: 'terrain' },
  );
}

/** The report of a scan, for every kind of response. */
export function DevFindShowcase({ initialCase }: { initialCase?: string }) {
  const [shown, setShown] = useState<FindFixture | null>(null);
  const open = (entry: FindFixture) => {
    prepare(entry);
    // A new object, so that the same case opens another report.
    setShown({ ...entry, result: { ...entry.result } });
  };
  const close = () => setShown(null);
  useChargeOf(shown && (shown.chargeCase ?? shown.id));

  // biome-ignore lint/correctness/useExhaustiveDependencies: opens once for each name in the URL
  useEffect(() => {
    const entry = allFindFixtures.find(({ id }) => id === initialCase);
    if (entry) open(entry);
  }, [initialCase]);

  return (
    <>
      <ShowcasePage
        title="ВИТРИНА НАХОДКИ · DEV"
        about="Готовые ответы скана. Касание — экран находки, «На карту» — назад к списку."
      >
        {allFindFixtures.map((entry) => (
          <KeyButton
            key={entry.id}
            variant="secondary"
            label={entry.title}
            onPress={() => open(entry)}
          />
        ))}
      </ShowcasePage>
      <ScanResultModal
        visible={shown !== null}
        result={shown?.result ?? null}
        ctaState={{ kind: 'findPoints' }}
        findShownInScene={shown?.sceneShown === true}
        chargeShownInScene={shown?.sceneShown === true}
        onFollowCta={close}
        onClose={close}
      />
    </>
  );
}
