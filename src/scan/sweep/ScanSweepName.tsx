import { memo, useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, type TextStyle, View } from 'react-native';
import { KIND_GLOSSARY } from '@/cards/CardTypeBar';
import { KindIcon, kindInk } from '@/cards/KindIcon';
import { TermLabel } from '@/cards/TermLabel';
import type { CardKind } from '@/contract/card';
import { animateTo, jumpTo, motionMs, play } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sweepFix, sweepNameSlotHeight, sweepTypeBadgeHeight } from '@/tokens/sweep';

type Props = {
  name: string | null;
  latin?: string | null;
  nameIsLatin?: boolean;
  /** Shown instead of a name, with a line and a remark below it. */
  message: string | null;
  detail?: string | null;
  note?: string | null;
  kind: CardKind | null;
  kindLabel: string;
};

/** Text below the picture: the creature that was found, or the reason why there is none. */
export const ScanSweepName = memo(function ScanSweepName(props: Props) {
  const { name, latin, nameIsLatin = false, message, kind, kindLabel } = props;
  const { detail, note } = props;
  const main = name ?? message;
  const { text, chip } = useNameEntrance(main);
  const rise = text.interpolate({ inputRange: [0, 1], outputRange: [sweepFix.nameRise, 0] });
  const nameStyle = nameIsLatin ? styles.latin : styles.name;
  return (
    <View style={styles.slot}>
      {main !== null && (
        <Animated.View style={{ opacity: text, transform: [{ translateY: rise }] }}>
          <Text
            numberOfLines={name !== null && latin ? 1 : 2}
            maxFontScale={1}
            style={name === null ? styles.message : nameStyle}
          >
            {main}
          </Text>
        </Animated.View>
      )}
      {name !== null && latin && (
        <Support opacity={text} style={styles.latin}>
          {latin}
        </Support>
      )}
      {name !== null && kind && (
        <Animated.View style={{ opacity: chip }}>
          <ScanSweepTypeChip kind={kind} label={kindLabel} />
        </Animated.View>
      )}
      {name === null && main !== null && detail && (
        <Support opacity={text} style={styles.detail}>
          {detail}
        </Support>
      )}
      {name === null && main !== null && note && (
        <Support opacity={text} lines={2} style={styles.note}>
          {note}
        </Support>
      )}
    </View>
  );
});

type SupportProps = {
  opacity: Animated.Value;
  style: TextStyle;
  lines?: number;
  children: string;
};

const Support = ({ opacity, style, lines = 1, children }: SupportProps) => (
  <Animated.View style={{ opacity }}>
    <Text numberOfLines={lines} maxFontScale={1} style={style}>
      {children}
    </Text>
  </Animated.View>
);

/** A text that replaces another continues its fade, so that it does not flicker. */
function useNameEntrance(main: string | null) {
  const text = useRef(new Animated.Value(0)).current;
  const chip = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const { nameMs, nameAtMs, chipAtMs, chipMs } = sweepFix;
    const run = Animated.parallel(
      main === null
        ? [jumpTo(text, 0), jumpTo(chip, 0)]
        : [
            animateTo(text, { delay: 0, dur: nameMs }, { easing: Easing.out(Easing.cubic) }),
            animateTo(chip, { delay: motionMs(chipAtMs - nameAtMs), dur: chipMs }),
          ],
    );
    return play(run);
  }, [main, text, chip]);
  return { text, chip };
}

/** Marks a real find, or a reconstruction of a creature that could have lived here. */
export const ScanSweepTypeChip = memo(function ScanSweepTypeChip({
  kind,
  label,
}: {
  kind: CardKind;
  label: string;
}) {
  const real = kind === 'CONFIRMED';
  const ink = kindInk(kind);
  return (
    <View style={[styles.chip, real ? styles.real : styles.likely]}>
      <KindIcon kind={kind} />
      <TermLabel
        label={label}
        glossaryKey={KIND_GLOSSARY[kind]}
        textStyle={{ ...type.micro, color: ink }}
        iconColor={real ? ink : colors.textDim}
        numberOfLines={1}
        maxFontScale={1}
        containerStyle={styles.term}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  slot: {
    height: sweepNameSlotHeight,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
  },
  name: { ...type.title, color: colors.text, textAlign: 'center' },
  latin: { ...type.caption, fontStyle: 'italic', color: colors.textMuted, textAlign: 'center' },
  message: { ...type.body, color: colors.textBody, textAlign: 'center' },
  detail: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  note: { ...type.attribution, color: colors.textDim, textAlign: 'center' },
  chip: {
    height: sweepTypeBadgeHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.sm,
    borderRadius: radius.sm,
  },
  real: { backgroundColor: colors.confirmedInk },
  likely: { borderWidth: stroke.base, borderStyle: 'dashed', borderColor: colors.inferredInk },
  term: { alignSelf: 'center' },
});
