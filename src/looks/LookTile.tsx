import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import type { Look } from '@/contract/looks';
import type { ScannerState } from '@/contract/scanner';
import { devicePreview, lookTile } from '@/foundation/lookColors';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { NewTag } from '@/foundation/ui/NewTag';
import { Press } from '@/foundation/ui/Press';
import { TouchFloor } from '@/foundation/ui/TouchFloor';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { usePressScale } from '@/foundation/ui/usePressScale';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { mapHud, radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { looksScreen } from '@/tokens/screens';
import { LookPanel } from './LookPanel';
import { conditionHint, conditionLabel } from './lookTexts';

export type LookTileState = 'worn' | 'owned' | 'locked';

type Props = {
  look: Look;
  state: LookTileState;
  width: number;
  /** The font scale. */
  scale: number;
  scanner: ScannerState | null;
  onPress: (look: Look) => void;
};

const { cell } = looksScreen;
const { side } = mapHud.level;

const labelHeight = (scale: number) => 2 * lineHeight.caption * scale;
export const lookCellHeight = (scale: number): number => cell.base + labelHeight(scale);

/** The player's level square in one look, or how the look is earned. */
export const LookTile = memo(function LookTile(props: Props) {
  const { look, state, width, scale, scanner, onPress } = props;
  const { t } = useTranslation();
  const press = usePressScale(cell.pressScale);
  const paint = useMemo(() => lookAloneColors(look), [look]);
  const locked = state === 'locked';
  const worn = state === 'worn';
  const label = locked ? conditionHint(t, look) : look.name;
  return (
    <Press
      {...press.handlers}
      // Keep `onPressOut`: otherwise, a look that is put on during the press would stay small.
      onPressIn={worn ? undefined : press.handlers.onPressIn}
      label={look.isNew ? `${label}, ${t('looks.newTag')}` : label}
      aria-selected={worn}
      blocked={worn}
      onPress={() => onPress(look)}
    >
      <TouchFloor />
      <Animated.View style={[styles.tile, { width, height: lookCellHeight(scale) }, press.style]}>
        <View>
          <LevelSquare size="cell" scanner={scanner} look={paint} nest={locked} />
          <View style={styles.panel}>
            <LookPanel body={locked ? null : paint.body} width={side} height={cell.panelHeight} />
          </View>
          <Worn worn={worn} style={styles.check}>
            <Icon name="checkmark" size={lookTile.checkIcon} color={colors.bg} />
          </Worn>
        </View>
        <View style={[styles.label, { height: labelHeight(scale) }]}>
          <FitWrapText
            style={[styles.name, locked && styles.lockedName]}
            lines={2}
            height={labelHeight(scale)}
          >
            {locked ? conditionLabel(t, look) : look.name}
          </FitWrapText>
        </View>
        <Worn worn={worn} style={styles.ring} />
        {look.isNew && <NewTag text={t('looks.newTag')} />}
      </Animated.View>
    </Press>
  );
});

type WornProps = { worn: boolean; style: object; children?: React.ReactNode };

/** Marks the look that is worn, and fades when that changes. */
function Worn({ worn, style, children }: WornProps) {
  const opacity = useFadeOn(worn, devicePreview.swapMs);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}

export const LookTilePlaceholder = memo(function LookTilePlaceholder({
  width,
  scale,
}: Pick<Props, 'width' | 'scale'>) {
  return (
    <View style={[styles.tile, { width, height: lookCellHeight(scale) }]}>
      <View style={styles.square} />
      <View style={styles.panel}>
        <LookPanel body={null} width={side} height={cell.panelHeight} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  tile: { alignItems: 'center', padding: cell.pad, borderRadius: radius.md },
  check: {
    position: 'absolute',
    right: -lookTile.check / 2,
    top: side - lookTile.check / 2,
    width: lookTile.check,
    height: lookTile.check,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.text,
  },
  panel: { marginTop: cell.panelGap },
  label: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    marginTop: cell.labelGap,
    marginHorizontal: -space.xs,
  },
  name: { ...type.caption, color: colors.text, textAlign: 'center' },
  lockedName: { color: colors.textMuted },
  ring: {
    ...StyleSheet.absoluteFill,
    borderWidth: lookTile.ring,
    borderColor: colors.text,
    borderRadius: radius.md,
    pointerEvents: 'none',
  },
  square: {
    width: side,
    height: side,
    borderRadius: radius.hud,
    backgroundColor: colors.surfaceMuted,
  },
});
