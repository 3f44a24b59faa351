import { memo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { CardKind } from '@/contract/card';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { Text } from '@/foundation/ui/Text';
import { space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { typeBarHeight, typeBarSourceOpacity } from './cardMeasures';
import { DashedLine } from './DashedLine';
import { KindIcon, kindInk } from './KindIcon';
import { TermLabel } from './TermLabel';

export const KIND_GLOSSARY: Record<CardKind, GlossaryTerm> = {
  CONFIRMED: 'confirmedFind',
  INFERRED: 'reconstruction',
};

type Props = {
  kind: CardKind;
  label: string;
  /** Shown for real finds only, as is `underline`. */
  source: string | null;
  underline?: Animated.Value | Animated.AnimatedInterpolation<number | string> | null;
};

/** Header of a card's detail: solid for a real find, dashed for a reconstruction. */
export const CardTypeBar = memo(function CardTypeBar({ kind, label, source, underline }: Props) {
  const real = kind === 'CONFIRMED';
  const ink = kindInk(kind);
  return (
    <View>
      <View style={[styles.bar, real && styles.real]}>
        <KindIcon kind={kind} />
        <TermLabel
          label={label}
          glossaryKey={KIND_GLOSSARY[kind]}
          textStyle={[type.micro, { color: ink }]}
          iconColor={ink}
          containerStyle={styles.label}
          numberOfLines={1}
        />
        {real && source ? (
          <Text numberOfLines={1} style={[styles.source, { color: ink }]}>
            {source}
          </Text>
        ) : null}
        {!real && (
          <View style={styles.edge}>
            <DashedLine color={ink} />
          </View>
        )}
      </View>
      {real && underline && (
        <View style={styles.track}>
          <Animated.View style={[styles.underline, { width: underline }]} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: typeBarHeight,
    gap: space.sm,
    paddingHorizontal: space.lg,
  },
  real: { backgroundColor: colors.confirmedInk },
  label: { alignSelf: 'center', flexShrink: 1 },
  source: {
    ...type.tick,
    marginLeft: 'auto',
    maxWidth: '45%',
    opacity: typeBarSourceOpacity,
  },
  edge: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  track: { height: stroke.hair },
  underline: { height: stroke.hair, backgroundColor: colors.confirmedInk },
});
