import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScannerState } from '@/api/stores/scannerStore';
import type { ScannerState } from '@/contract/scanner';
import { FitText } from '@/foundation/ui/FitText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { HeroPlate } from '@/scanner/HeroPlate';
import { LevelSquare } from '@/scanner/LevelSquare';
import { levelLabel } from '@/scanner/levelLabel';
import { colors, lineHeight, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

const { hero, level } = profileScreen;

/** The scanner's level, the experience missing for the next one, and what it unlocks. */
export function ProfileLevelRow() {
  const { t } = useTranslation();
  const scale = useFontScale();
  const scanner = useScannerState();
  const unlock = scanner && heroUnlockLine(scanner);
  // There is no next level after the last one.
  const next = scanner?.nextLevelXp === null ? null : scanner;
  const lines = {
    toNext: next ? t('profile.hero.toNext', { level: next.level + 1 }) : '',
    xpLeft: next
      ? t('profile.hero.xpLeft', { xp: next.xpToNext })
      : scanner
        ? levelLabel(t, scanner)
        : '',
    unlock: unlock ? t(unlock.key, unlock.vars) : '',
  };
  const line = (text: string, kind: 'caption' | 'counter') => (
    <FitText style={styles[kind]} slotStyle={{ height: lineHeight[kind] * scale }}>
      {text}
    </FitText>
  );
  return (
    <View style={styles.row}>
      <LevelSquare size="profile" scanner={scanner} accessibilityLabel={levelLabel(t, scanner)} />
      <HeroPlate
        style={styles.plate}
        accessible
        role="img"
        aria-label={Object.values(lines).filter(Boolean).join('. ')}
      >
        {line(lines.toNext, 'caption')}
        {line(lines.xpLeft, 'counter')}
        {line(lines.unlock, 'caption')}
      </HeroPlate>
    </View>
  );
}

/** The unlocks of the next level, or the scanner's present range if it unlocks nothing. */
function heroUnlockLine({
  nextUnlocks,
  viewRadiusM,
}: Pick<ScannerState, 'nextUnlocks' | 'viewRadiusM'>) {
  const range = nextUnlocks.find((unlock) => unlock.kind === 'VIEW_RADIUS');
  const look = nextUnlocks.some(({ kind }) => kind === 'LOOK');
  if (range) {
    const vars = { meters: range.viewRadiusM };
    return look
      ? ({ key: 'profile.hero.unlock.both', vars } as const)
      : ({ key: 'profile.hero.unlock.viewRadius', vars } as const);
  }
  return look
    ? ({ key: 'profile.hero.unlock.look', vars: {} } as const)
    : ({ key: 'profile.hero.viewRadius', vars: { meters: viewRadiusM } } as const);
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: level.side, gap: hero.gap },
  plate: { paddingVertical: hero.padY },
  caption: { ...type.caption, color: colors.textMuted },
  counter: { ...type.counter, color: colors.text },
});
