import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { ScannerState } from '@/contract/scanner';
import { type DeviceLookColors, devicePreview } from '@/foundation/lookColors';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { HeroPlate } from '@/scanner/HeroPlate';
import { LevelSquare } from '@/scanner/LevelSquare';
import { levelLabel } from '@/scanner/levelLabel';
import { levelSquare, screenGutter } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { looksScreen } from '@/tokens/screens';
import { LookPanel } from './LookPanel';

type Props = {
  look: DeviceLookColors;
  scanner: ScannerState | null;
  name: string;
  hint: string;
  /** The font scale. */
  scale: number;
};

const { hero } = looksScreen;
const hintLines = 3;

/** A preview of the scanner, the name of its look, and a hint. */
export const LooksHero = memo(function LooksHero({ look, scanner, name, hint, scale }: Props) {
  const { t } = useTranslation();
  const hintHeight = hintLines * lineHeight.caption * scale;
  return (
    <View style={styles.hero}>
      <View style={styles.device}>
        <LevelSquare
          size="profile"
          scanner={scanner}
          look={look}
          accessibilityLabel={levelLabel(t, scanner)}
        />
        <LookPanel body={look.body} width={levelSquare.side} height={hero.panelHeight} fade />
      </View>
      <HeroPlate style={styles.plate}>
        <CrossFade
          content={name}
          ms={devicePreview.swapMs}
          style={{ height: lineHeight.subtitle * scale }}
        >
          {(text) => <FitText style={styles.name}>{text}</FitText>}
        </CrossFade>
        <CrossFade content={hint} ms={devicePreview.swapMs} style={{ height: hintHeight }}>
          {(text) => (
            <FitWrapText style={styles.hint} lines={hintLines} height={hintHeight}>
              {text}
            </FitWrapText>
          )}
        </CrossFade>
      </HeroPlate>
    </View>
  );
});

const styles = StyleSheet.create({
  hero: {
    flexDirection: 'row',
    height: hero.height,
    gap: hero.gap,
    marginTop: looksScreen.heroTop,
    marginHorizontal: screenGutter,
  },
  device: { gap: hero.panelGap },
  plate: { paddingVertical: hero.padY },
  name: { ...type.subtitle, color: colors.text },
  hint: { ...type.caption, color: colors.textMuted },
});
