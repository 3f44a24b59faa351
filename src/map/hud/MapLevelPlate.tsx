import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScannerState } from '@/api/stores/scannerStore';
import type { LevelUnlock, ScannerState } from '@/contract/scanner';
import { Press } from '@/foundation/ui/Press';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { LevelSquare } from '@/scanner/LevelSquare';
import { levelLabel } from '@/scanner/levelLabel';
import { mapHud, screenGutter } from '@/tokens/layout';
import { useFrozenDuringScan } from '../explore/useFrozenDuringScan';
import { HudPlate } from './HudPlate';
import { toggleHudHint, useHudHint } from './hudHintStore';

type Props = {
  top: number;
  /** Top of the explanation that a tap opens. */
  hintTop: number;
};

/** The scanner's level. A tap shows the distance to the next level and its reward. */
export const MapLevelPlate = memo(function MapLevelPlate({ top, hintTop }: Props) {
  const { t } = useTranslation();
  const scanner = useFrozenDuringScan(useScannerState());
  const open = useHudHint((hints) => hints.open === 'level');
  if (!scanner) {
    return (
      <View style={[styles.square, { top }]}>
        <LevelSquare size="map" scanner={null} accessibilityLabel={levelLabel(t, null)} />
      </View>
    );
  }
  const { level, xpToNext, nextLevelXp } = scanner;
  const title =
    nextLevelXp === null
      ? t('level.top', { level })
      : t('level.hint.toNext', { level: level + 1, xp: xpToNext });
  return (
    <>
      <View style={[styles.square, { top }]}>
        <Press
          label={levelLabel(t, scanner)}
          aria-expanded={open}
          onPress={() => toggleHudHint('level')}
        >
          <LevelSquare size="map" scanner={scanner} />
        </Press>
      </View>
      <HudPlate hint="level" top={hintTop} title={title} lines={unlockLines(t, scanner)} />
    </>
  );
});

const unlockLines = (t: Translate, { nextUnlocks }: ScannerState): string[] =>
  nextUnlocks.map((unlock) => unlockLine(t, unlock));

function unlockLine(t: Translate, unlock: LevelUnlock): string {
  if (unlock.kind === 'VIEW_RADIUS') {
    return t('level.hint.unlockRange', { meters: unlock.viewRadiusM });
  }
  const named = optionalLabel(t, `level.hint.unlockLook.${unlock.place}`);
  return named ?? t('level.hint.unlockBody');
}

const styles = StyleSheet.create({
  square: {
    position: 'absolute',
    left: screenGutter,
    width: mapHud.level.side,
    height: mapHud.level.side,
  },
});
