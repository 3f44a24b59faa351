import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { ScannerState } from '@/contract/scanner';
import { clamp01 } from '@/foundation/clamp01';
import {
  type DeviceLookColors,
  deviceLookColors,
  devicePreview,
  type deviceSticker,
  lookInk,
  lookSquareMini,
} from '@/foundation/lookColors';
import { sceneTint } from '@/foundation/sceneTint';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { Text } from '@/foundation/ui/Text';
import { TickText } from '@/foundation/ui/TickText';
import { levelSquare, mapHud, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { DeviceSticker } from './DeviceSticker';
import { levelProgress } from './levelLook';
import { XpBar } from './XpBar';

const mapSize = { ...mapHud.level, barSide: space.sm, number: type.title };

/** With `live`, the square animates changes of level and XP. */
const fullSizes = {
  map: { ...mapSize, live: true },
  cell: { ...mapSize, live: false },
  profile: { ...levelSquare, number: type.counterLg, live: false },
};
type FullSize = keyof typeof fullSizes;
type MiniSize = keyof typeof lookSquareMini;

type NestIcon = { name: IconName; size: number };
const lock: NestIcon = { name: 'lock-closed', size: 20 };

type Props = {
  /** The mini sizes show a look without a level. */
  size: FullSize | MiniSize;
  scanner: ScannerState | null;
  /** Replaces the scanner's current look. */
  look?: DeviceLookColors;
  /** Renders an empty slot for a look that is not earned yet. */
  nest?: boolean;
  nestIcon?: NestIcon;
  accessibilityLabel?: string;
};

const isFull = (size: Props['size']): size is FullSize => size in fullSizes;

/** The player's scanner as a small square, in its current look. */
export const LevelSquare = memo(function LevelSquare(props: Props) {
  const { size, scanner, look, nest = false, nestIcon = lock, accessibilityLabel } = props;
  const full = isFull(size) ? fullSizes[size] : null;
  const mini = isFull(size) ? null : lookSquareMini[size];
  const { side, ring } = full ?? mini ?? mapSize;
  const corner = mini?.radius ?? radius.hud;
  const box = { width: side, height: side, borderRadius: corner };
  const labelled = accessibilityLabel
    ? ({ accessible: true, role: 'img', 'aria-label': accessibilityLabel } as const)
    : { 'aria-hidden': true };

  if (nest) {
    return (
      <View {...labelled} style={[box, styles.nest]}>
        <Icon name={nestIcon.name} size={nestIcon.size} color={colors.cellShadowInk} />
      </View>
    );
  }

  const painted = mini !== null || scanner !== null || look !== undefined;
  const paint = look ?? deviceLookColors(scanner?.deviceLook);
  const sticker = painted ? paint.sticker : null;
  return (
    <View {...labelled} style={[box, full && styles.raised]}>
      <SquareBody
        face={painted ? paint.body.face : colors.surfaceMuted}
        rim={painted ? paint.frame.rim : colors.surfaceMuted}
        ring={ring}
        corner={corner}
      />
      {full && <Level size={full} scanner={scanner} ink={painted ? paint.body.ink : null} />}
      {sticker && (
        <DeviceSticker sticker={sticker} measures={mini ? miniSticker(mini) : undefined} />
      )}
    </View>
  );
});

type LevelProps = {
  size: (typeof fullSizes)[FullSize];
  scanner: ScannerState | null;
  /** Null until the scanner's state has loaded. */
  ink: string | null;
};

function Level({ size, scanner, ink }: LevelProps) {
  const { t } = useTranslation();
  const { side, barHeight, barInset, barSide, live } = size;
  const progress = scanner ? levelProgress(scanner) : 0;
  const number = [size.number, { color: ink ?? colors.text }];
  const fillColor = ink ?? colors.xpFill;
  const trackColor = ink ? sceneTint(ink, lookInk.trackOpacity) : colors.xpTrack;
  return (
    <>
      <View style={[styles.words, { height: side - barInset - barHeight }]}>
        <Text style={[styles.label, { color: ink ?? colors.textMuted }]} numberOfLines={1} fixed>
          {t('level.short')}
        </Text>
        {scanner && live && (
          <TickText value={scanner.level} style={number} maxFontSizeMultiplier={1} />
        )}
        {scanner && !live && (
          <Text style={number} fixed>
            {scanner.level}
          </Text>
        )}
      </View>
      <View style={[styles.bar, { left: barSide, right: barSide, bottom: barInset }]}>
        {live ? (
          <XpBar
            progress={progress}
            level={scanner?.level ?? null}
            barHeight={barHeight}
            fillColor={fillColor}
            trackColor={trackColor}
          />
        ) : (
          <View style={[styles.track, { height: barHeight, backgroundColor: trackColor }]}>
            <View
              style={[
                styles.fill,
                { width: `${clamp01(progress) * 100}%`, backgroundColor: fillColor },
              ]}
            />
          </View>
        )}
      </View>
    </>
  );
}

const miniSticker = (mini: (typeof lookSquareMini)[MiniSize]): typeof deviceSticker => ({
  size: mini.sticker,
  edge: mini.stickerEdge,
  glyph: mini.stickerGlyph,
  rotateDeg: mini.stickerRotateDeg,
  inset: mini.stickerInset,
});

type Paint = { face: string; rim: string };

type Shape = { ring: number; corner: number };

const paintStyle = ({ face, rim }: Paint, { ring, corner }: Shape) => [
  StyleSheet.absoluteFill,
  { backgroundColor: face, borderColor: rim, borderWidth: ring, borderRadius: corner },
];

/** The scanner's case and frame. A new look fades in over the previous one. */
function SquareBody({ face, rim, ring, corner }: Paint & Shape) {
  const [paint, setPaint] = useState({ below: { face, rim }, above: { face, rim } });
  if (paint.above.face !== face || paint.above.rim !== rim) {
    setPaint({ below: paint.above, above: { face, rim } });
  }
  return (
    <>
      <View style={paintStyle(paint.below, { ring, corner })} />
      <FadeIn
        key={`${face}${rim}`}
        ms={devicePreview.swapMs}
        style={paintStyle({ face, rim }, { ring, corner })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  raised: { boxShadow: depth.raised },
  nest: { backgroundColor: colors.surface, alignItems: 'center', justifyContent: 'center' },
  words: { alignItems: 'center', justifyContent: 'center' },
  label: type.micro,
  bar: { position: 'absolute' },
  track: { borderRadius: radius.pill, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: radius.pill },
});
