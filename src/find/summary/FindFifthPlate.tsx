import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { TextKey } from '@/i18n/textKeys';
import { ScanChargeStar } from '@/scanner/ScanChargeStar';
import { colors } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';
import { scanCharge } from '@/tokens/sweep';
import { LevelPlate } from './LevelPlate';

/** Announces the fifth scan and its stone. Leaves the XP beside it visible. */
export function FindFifthPlate({ stoneKey }: { stoneKey: TextKey | null }) {
  const { t } = useTranslation();
  return (
    <View style={styles.slot}>
      <LevelPlate
        cover
        small
        still
        lead={<ScanChargeStar size={scanCharge.plate.glyph} color={colors.plateKnockout} />}
        title={t('fifthScan.chipBright')}
        caption={stoneKey && t(stoneKey)}
      />
    </View>
  );
}

const { gap, xpWidth } = findScreen.row;

const styles = StyleSheet.create({
  slot: { flex: 1, marginRight: gap + xpWidth, pointerEvents: 'none' },
});
