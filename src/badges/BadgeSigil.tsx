import { memo, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colors } from '@/tokens/palette';
import { GlyphDrawing } from './BadgeGlyphIcon';
import { badgeGlyphOf, secretGlyph } from './badgeGlyphs';
import type { BadgeReveal } from './badgeReveal';
import { type BadgeState, badgeState } from './badgeState';
import { LensBody, LensNest, LensRim } from './LensBody';
import { LensTag } from './LensTag';
import { type BadgeContext, type LensGeometry, lensGeometry } from './lensGeometry';

const lenses: Record<BadgeContext, LensGeometry> = {
  sheet: lensGeometry('sheet'),
  tile: lensGeometry('tile'),
  event: lensGeometry('event'),
  mini: lensGeometry('mini'),
};

const glyphColors: Record<BadgeState['kind'], string> = {
  hidden: colors.cellShadowInk,
  nest: colors.badgeGlyphDim,
  single: colors.text,
  steps: colors.text,
  ladder: colors.plateKnockout,
};

type Props = {
  badgeKey: string;
  context: BadgeContext;
  grade: number;
  /** Without it, the badge has a single grade. */
  maxGrade?: number;
  hidden?: boolean;
  isNew?: boolean;
  reveal?: BadgeReveal;
};

/** A badge as a lens, with its icon, a grade tag, and a sparkle while it is new. */
export const BadgeSigil = memo(function BadgeSigil({
  badgeKey,
  context,
  grade,
  maxGrade,
  hidden = false,
  isNew = false,
  reveal,
}: Props) {
  const lens = lenses[context];
  const { kind, bars } = badgeState(grade, maxGrade, hidden);
  const earned = kind !== 'hidden' && kind !== 'nest';
  const ladder = kind === 'ladder';
  const step = bars > 0 ? reveal?.step : undefined;
  const crossing = ladder ? step?.cross : undefined;
  const field = reveal && { opacity: reveal.field, transform: [{ scale: reveal.fieldScale }] };
  const glyph = hidden ? secretGlyph : badgeGlyphOf(badgeKey);
  const drawGlyph = (color: string) => (
    <GlyphDrawing glyph={glyph} size={lens.glyph} color={color} />
  );

  return (
    <View style={[styles.untouchable, { width: lens.S, height: lens.S }]}>
      <Animated.View style={[styles.layer, field]}>
        {earned ? (
          <>
            <LensRim lens={lens} />
            <LensBody lens={lens} strata={ladder && !crossing} />
            {crossing && (
              <Animated.View style={[styles.layer, { opacity: crossing }]}>
                <LensBody lens={lens} strata />
              </Animated.View>
            )}
          </>
        ) : (
          <LensNest lens={lens} secret={hidden} />
        )}
      </Animated.View>
      {crossing ? (
        <>
          <GlyphBox lens={lens} opacity={Animated.subtract(1, crossing)} within={reveal?.glyph}>
            {drawGlyph(colors.text)}
          </GlyphBox>
          <GlyphBox lens={lens} opacity={crossing} within={reveal?.glyph}>
            {drawGlyph(glyphColors.ladder)}
          </GlyphBox>
        </>
      ) : (
        <GlyphBox lens={lens} within={reveal?.glyph}>
          {drawGlyph(glyphColors[kind])}
        </GlyphBox>
      )}
      {bars > 0 && (
        <Animated.View style={[styles.layer, field]}>
          <LensTag
            lens={lens}
            bars={bars}
            barsBefore={badgeState(grade - 1, maxGrade, false).bars}
            ladder={ladder}
            step={step}
          />
        </Animated.View>
      )}
      {isNew && earned && (
        <Animated.View style={[styles.layer, reveal && { opacity: reveal.glyph }]}>
          <Sparkle lens={lens} />
        </Animated.View>
      )}
    </View>
  );
});

type GlyphBoxProps = {
  lens: LensGeometry;
  opacity?: BadgeReveal['glyph'];
  /** Opacity of the whole badge, multiplied with `opacity`. */
  within?: BadgeReveal['glyph'];
  children: ReactNode;
};

function GlyphBox({ lens, opacity, within, children }: GlyphBoxProps) {
  const { glyph: side, cx, cy } = lens;
  const box = { width: side, height: side, left: cx - side / 2, top: cy - side / 2 };
  const shown = opacity && within ? Animated.multiply(opacity, within) : within;
  return (
    <Animated.View style={[styles.glyph, box, shown && { opacity: shown }]}>
      {children}
    </Animated.View>
  );
}

function Sparkle({ lens: { S, sparkle } }: { lens: LensGeometry }) {
  return (
    <Svg width={S} height={S} style={styles.layer}>
      <Path
        d={sparkle.path}
        fill={colors.text}
        stroke={colors.plateKnockout}
        strokeWidth={sparkle.strokeWidth}
        strokeLinejoin="round"
      />
    </Svg>
  );
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  layer: StyleSheet.absoluteFill,
  glyph: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
});
