import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/cards/numberTexts';
import type { WeekOldestFind, WeekScreenPending } from '@/contract/guidance';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { Text } from '@/foundation/ui/Text';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { newbieWeek } from '@/tokens/screens';
import { weekScreenAge, weekScreenKm } from './newbieWeek';

const { tilePad, tileGap, oldest: oldestSize, badgeDisc } = newbieWeek.screen;
const { staggerMs, inMs, rise } = reveal.summaryRows;

type Props = { summary: WeekScreenPending; state: RevealState };

/** The results of the newbie week, revealed one after another. */
export function WeekFigures({ summary, state }: Props) {
  const { t, i18n } = useTranslation();
  const { days, creatures, shiny } = summary;
  const km = weekScreenKm(summary.km, i18n.language);
  const unknown = t('newbieWeek.screen.kmNone');
  const walked = km === null ? unknown : t('newbieWeek.screen.km', { km });
  const written = (value: number | null) =>
    value === null ? unknown : formatCount(value, i18n.language);
  const tiles = [
    [written(days), t('newbieWeek.screen.days', { count: days ?? 0 })],
    [written(creatures), t('newbieWeek.screen.creatures', { count: creatures })],
    [written(shiny), t('newbieWeek.screen.shiny', { count: shiny ?? 0 })],
    [walked, t('newbieWeek.screen.walked')],
  ] as const;
  return (
    <View style={styles.figures}>
      <View style={styles.tiles}>
        <SharedFontSize>
          {tiles.map(([value, label], index) => (
            <NumberTile key={label} {...{ value, label, index, state }} />
          ))}
        </SharedFontSize>
      </View>
      {/* A small screen scrolls to these two, and then back to the week. */}
      <Rising passing index={tiles.length} state={state} style={styles.plate}>
        <Oldest find={summary.oldest} />
      </Rising>
      <Rising passing index={tiles.length + 1} state={state} style={styles.plate}>
        <View style={styles.disc}>
          <Icon name="flag" size={newbieWeek.screen.icon} color={colors.plateKnockout} />
        </View>
        <Text style={styles.words} numberOfLines={2}>
          {t('newbieWeek.screen.badge')}
        </Text>
      </Rising>
    </View>
  );
}

type NumberTileProps = Pick<RisingProps, 'index' | 'state'> & { value: string; label: string };

const NumberTile = ({ value, label, ...place }: NumberTileProps) => (
  <Rising {...place} style={styles.tile} label={`${value} ${label}`}>
    <FitText style={styles.value} maxFontScale={1}>
      {value}
    </FitText>
    <FitText style={styles.label}>{label}</FitText>
  </Rising>
);

function Oldest({ find }: { find: WeekOldestFind | null }) {
  const { t, i18n } = useTranslation();
  if (!find) {
    return (
      <>
        <View style={styles.age}>
          <Icon name="hourglass-outline" size={newbieWeek.screen.icon} color={colors.textMuted} />
        </View>
        <Text style={[styles.words, styles.muted]} numberOfLines={2}>
          {t('newbieWeek.screen.oldestNone')}
        </Text>
      </>
    );
  }
  const isConfirmed = find.kind === 'CONFIRMED';
  return (
    <>
      {/* As a native view, so that TalkBack reads the unit after the number, not after the name. */}
      <View collapsable={false} style={styles.age}>
        <FitText style={styles.ageValue} maxFontScale={1}>
          {weekScreenAge(find.ageMa, i18n.language) ?? t('newbieWeek.screen.kmNone')}
        </FitText>
        <Text style={styles.label} maxFontScale={1}>
          {t('newbieWeek.screen.ma')}
        </Text>
      </View>
      <View style={styles.grow}>
        <Text style={styles.words} numberOfLines={2}>
          {find.name}
        </Text>
        <Text style={[styles.kind, isConfirmed && styles.confirmed]} numberOfLines={1}>
          {t(`card.poster.kind.${isConfirmed ? 'CONFIRMED' : 'INFERRED'}`)}
        </Text>
      </View>
    </>
  );
}

type RisingProps = {
  /** Position in the order of appearance. */
  index: number;
  state: RevealState;
  label?: string;
  passing?: boolean;
  style: object;
  children: ReactNode;
};

function Rising({ index, label, children, ...rest }: RisingProps) {
  const delayMs = reveal.newbieWeek.screen.numbersMs + (isMotionReduced() ? 0 : index * staggerMs);
  return (
    <Entrance accessible aria-label={label} {...{ delayMs, inMs, rise }} {...rest}>
      {children}
    </Entrance>
  );
}

const styles = StyleSheet.create({
  figures: { gap: tileGap, marginTop: space.lg },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: tileGap },
  tile: {
    // Two tiles per row on every screen width.
    flexGrow: 1,
    flexBasis: '40%',
    padding: tilePad,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  value: { ...type.counterLg, color: colors.text, textAlign: 'center' },
  label: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  plate: {
    minHeight: oldestSize.height,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: tilePad,
    paddingVertical: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  age: { width: oldestSize.ageWidth - tilePad, alignItems: 'center' },
  ageValue: { ...type.counter, color: colors.text, textAlign: 'center' },
  grow: { flex: 1 },
  words: { ...type.subtitle, flexShrink: 1, color: colors.text },
  muted: { color: colors.textMuted },
  kind: { ...type.micro, color: colors.textMuted },
  confirmed: { color: colors.confirmedInk },
  disc: {
    width: badgeDisc,
    height: badgeDisc,
    marginHorizontal: (oldestSize.ageWidth - tilePad - badgeDisc) / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: badgeDisc / 2,
    backgroundColor: colors.text,
  },
});
