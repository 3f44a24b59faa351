import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { FontScale } from '@/foundation/ui/useFontScale';
import { space, stroke } from '@/tokens/layout';
import { colors, font, fontMono, fontSerif } from '@/tokens/palette';
import {
  posterInk,
  posterInkMuted,
  posterPaper,
  posterPaperMuted,
  posterTagRadius,
  posterText,
} from '@/tokens/posterTokens';
import {
  monoAdvance,
  type PosterPlateLayout,
  type PosterPreset,
  posterFinish,
  posterNameSize,
  posterStudyReserve,
} from '../posterGeometry';
import type { PosterAssembly } from '../posterTexts';
import { StudyStars } from '../StudyStars';
import { AssemblyBar } from './AssemblyBar';
import { PlateShape } from './PlateShape';
import { posterTextStyle } from './posterTextStyle';

type Props = {
  width: number;
  preset: PosterPreset;
  layout: PosterPlateLayout;
  inks: PlateInks;
  unset: boolean;
  name: string;
  nameIsLatin: boolean;
  subtitle?: string | null;
  /** Rendered as a progress bar of parts. */
  assembly: PosterAssembly | null;
  /** Label of the chip for a species that is still alive. */
  extant: string | null;
  copies: string | null;
  foot: string;
  /** Reserves space for study stars, which appear from step 1. */
  studied: boolean;
  studyStep: number;
  placeName?: string | null;
  /** Renders the name of the rarity at the given position. */
  rarity: (place: ViewStyle) => ReactNode;
  /** True on a static poster: `PosterGround` already contains the plate's shape and stars. */
  rests: boolean;
};

/** The slanted plate with the card's name and facts. */
export function Plate(props: Props) {
  const { width, preset, layout, inks, unset, assembly, extant, copies, studyStep, rests } = props;
  const from = rests ? layout.top : 0;
  const text = posterText[preset];
  const mono = (size: number, lineHeight: number): TextStyle => ({
    fontFamily: fontMono,
    fontSize: size,
    lineHeight,
    color: inks.muted,
  });
  const nameStyle: TextStyle = props.nameIsLatin
    ? // Uses the font of a subtitle, but is the title: many creatures have only a Latin name.
      { ...mono(text.name.long, layout.name.height), color: inks.main }
    : {
        fontFamily: fontSerif,
        fontWeight: 'bold',
        fontSize: posterNameSize(props.name, preset),
        lineHeight: layout.name.height,
        color: inks.main,
      };
  const line = (top: number, clear = 0): ViewStyle => ({
    position: 'absolute',
    top: from + top,
    left: layout.padX,
    right: layout.padX + clear,
  });
  const chipLine = Math.min(text.meta.h, text.meta.chip + space.xs);
  const footLine = text.foot.line;
  const lastLine = layout.foot.top + footLine + text.plate.tagDrop;
  const room = width - 2 * layout.padX;
  const isLong = (words: string, size: number) => words.length * size * generousAdvance > room;

  // Never truncate the age. It uses the space of stars that are not shown, and shrinks beside stars
  // that are.
  const footLetters = props.foot.length * monoAdvance;
  const forStars = props.studied ? posterStudyReserve(preset) : 0;
  const isTight = footLetters * text.foot.size > room - forStars;
  const clear = isTight && studyStep === 0 ? 0 : forStars;

  return (
    <>
      {!rests && <PlateShape width={width} fill={inks.fill} />}
      <Line
        style={nameStyle}
        place={line(layout.name.top)}
        shrinks={isLong(props.name, nameStyle.fontSize ?? 0)}
      >
        {props.name}
      </Line>
      {!unset && layout.sub && props.subtitle ? (
        <Line
          style={mono(text.sub.size, text.sub.line)}
          place={line(layout.sub.top)}
          shrinks={isLong(props.subtitle, text.sub.size)}
        >
          {props.subtitle}
        </Line>
      ) : null}
      {!unset && layout.meta && (assembly || extant || copies) && (
        <View style={[styles.row, line(layout.meta.top), { height: layout.meta.height }]}>
          {assembly ? (
            <AssemblyBar
              {...assembly}
              height={text.meta.bar}
              gap={text.meta.barGap}
              ink={inks.main}
            />
          ) : (
            extant && (
              <View style={styles.chipSlot}>
                <View
                  style={[
                    styles.chip,
                    { backgroundColor: inks.main, paddingHorizontal: text.tag.padX },
                  ]}
                >
                  <Line style={[mono(text.meta.chip, chipLine), { color: inks.fill }]}>
                    {extant}
                  </Line>
                </View>
              </View>
            )
          )}
          {copies && (
            <Line style={[styles.after, mono(text.foot.size, text.meta.h)]}>{copies}</Line>
          )}
        </View>
      )}
      {layout.hasAge && (
        <Line
          style={[
            mono(Math.min(text.foot.size, (room - clear) / footLetters), footLine),
            line(layout.foot.top, clear),
          ]}
        >
          {props.foot}
        </Line>
      )}
      {!rests && props.studied && studyStep > 0 && (
        <View
          style={[styles.stars, { top: layout.foot.top, right: layout.padX, height: footLine }]}
          aria-hidden
        >
          <StudyStars step={studyStep} size={preset === 'full' ? 'md' : 'sm'} color={inks.muted} />
        </View>
      )}
      {props.placeName ? (
        <View style={[styles.row, line(lastLine), { height: footLine }]}>
          <Line
            style={[
              styles.free,
              {
                fontFamily: font.bold,
                fontSize: text.foot.size,
                lineHeight: footLine,
                color: inks.main,
              },
            ]}
          >
            {props.placeName}
          </Line>
          {!unset && props.rarity(styles.after)}
        </View>
      ) : (
        !unset &&
        layout.hasRarity &&
        props.rarity({ position: 'absolute', top: from + lastLine, right: layout.padX })
      )}
    </>
  );
}

type PlateInks = ReturnType<typeof plateInks>;

export function plateInks(tier: number, unset: boolean) {
  const dark = posterFinish(tier).darkPlate && !unset;
  const muted = dark ? posterPaperMuted : posterInkMuted;
  if (unset) return { fill: colors.surfaceMuted, main: colors.textDim, muted };
  return dark
    ? { fill: posterInk, main: posterPaper, muted }
    : { fill: posterPaper, main: posterInk, muted };
}

/** Small enough for "Длинногребневый утконосый динозавр" on the poster of a shared image. */
const nameMinScale = 0.5;

/**
 * Upper estimate of a character's width, as a fraction of the font size. Short texts that fit by it
 * need no measuring.
 */
const generousAdvance = 0.75;

type LineProps = {
  style: StyleProp<TextStyle>;
  place?: ViewStyle;
  shrinks?: boolean;
  children: string;
};

function Line({ style, place, shrinks = false, children }: LineProps) {
  if (!shrinks) {
    return (
      <Text fixed numberOfLines={1} style={[posterTextStyle, style, place]}>
        {children}
      </Text>
    );
  }
  return (
    <FontScale value={1}>
      <FitText style={[posterTextStyle, style]} slotStyle={place} minScale={nameMinScale}>
        {children}
      </FitText>
    </FontScale>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  free: { flex: 1 },
  // Keeps a gap between the chip and the line below it.
  chipSlot: { flex: 1, alignSelf: 'stretch' },
  chip: { alignSelf: 'flex-start', borderRadius: posterTagRadius, marginTop: stroke.hair },
  after: { marginLeft: 'auto', paddingLeft: space.xs },
  stars: { position: 'absolute', justifyContent: 'center' },
});
