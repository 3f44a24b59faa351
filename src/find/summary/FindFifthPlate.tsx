import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { FitText } from '@/foundation/ui/FitText';
import type { TextKey } from '@/i18n/textKeys';
import { ScanChargeStar } from '@/scanner/ScanChargeStar';
import { fit, radius } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';
import { scanCharge } from '@/tokens/sweep';

const fitted = { minScale: fit.minScale.text, maxFontScale: findScreen.maxFontScale };

/** Announces the fifth scan and its stone. Leaves the XP beside it visible. */
export function FindFifthPlate({ stoneKey }: { stoneKey: TextKey | null }) {
  const { t } = useTranslation();
  const title = t('fifthScan.chipBright');
  const stone = stoneKey && t(stoneKey);
  const label = stone ? `${title}. ${stone}` : title;
  useAnnouncement(label);
  return (
    <View accessible aria-label={label} style={styles.plate}>
      <ScanChargeStar size={scanCharge.plate.glyph} color={colors.plateKnockout} />
      <View style={styles.words}>
        <FitText {...fitted} style={styles.title}>
          {title}
        </FitText>
        {stone && (
          <FitText {...fitted} style={styles.stone}>
            {stone}
          </FitText>
        )}
      </View>
    </View>
  );
}

const { gap, xpWidth, padX } = findScreen.row;

const styles = StyleSheet.create({
  plate: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scanCharge.plate.gap,
    marginRight: gap + xpWidth,
    paddingHorizontal: padX,
    borderRadius: radius.md,
    backgroundColor: colors.xpFill,
    boxShadow: depth.raised,
    pointerEvents: 'none',
  },
  words: { flex: 1 },
  title: { ...type.bodyStrong, color: colors.plateKnockout },
  stone: { ...type.caption, color: colors.plateKnockout },
});
