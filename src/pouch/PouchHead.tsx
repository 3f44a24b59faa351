import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import { useCoachTarget } from '@/coach/useCoachTarget';
import type { PouchAnswer, PouchStone, StoneRock } from '@/contract/pouch';
import { useAnnouncement } from '@/foundation/announce';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Heading } from '@/foundation/ui/Heading';
import { Press } from '@/foundation/ui/Press';
import { coverPlate } from '@/foundation/ui/plates';
import { SharedFontSizeInRows } from '@/foundation/ui/SharedFontSize';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { capitalized } from '@/i18n/capitalized';
import { useLang } from '@/i18n/localeStore';
import { Pebble } from '@/study/Pebble';
import { rockEraInk, stonePaintRock, stoneRockLabelKey, underText } from '@/study/stoneRock';
import { usePouchStatus } from '@/study/usePouchStatus';
import { columnWidth, headPlate, radius, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { homeCall, study, trades } from '@/tokens/screens';

type Props = {
  /** Null until loaded. */
  pouch: PouchAnswer | null;
  failed: boolean;
  onOpenStone: (stoneId: string) => void;
};

const { columns, gap, pebbleRatio, statusLines } = homeCall.pouch;
const places = Array.from({ length: 2 * columns }, (_, place) => place);

/** The rock underfoot, the stones, and the time of the next stone. */
export function PouchHead({ pouch, failed, onOpenStone }: Props) {
  const { t } = useTranslation();
  const lang = useLang();
  const side = pouchSlotSide(useWindowDimensions().width);
  const s = useFontScale();
  const status = usePouchStatus(pouch);
  const error = failed ? t('home.tray.error') : null;
  useAnnouncement(error);
  const stones = pouch?.stones ?? [];
  const here = pouch?.here ?? null;
  const target = useCoachTarget('stone', stones.length > 0, true);
  return (
    <>
      <PouchCover
        ready={pouch !== null}
        here={here}
        under={underText(t, here, lang)}
        count={pouch ? t('home.tray.count', { count: pouch.count, cap: pouch.cap }) : ''}
      />
      <View style={styles.grid}>
        <SharedFontSizeInRows columns={columns}>
          {places.map((place) => (
            <PouchSlot
              key={place}
              side={side}
              stone={stones[place] ?? null}
              here={here}
              onPress={onOpenStone}
              target={place === 0 ? target : undefined}
            />
          ))}
        </SharedFontSizeInRows>
      </View>
      <Text
        style={[styles.status, { minHeight: statusLines * lineHeight.caption * s }]}
        numberOfLines={statusLines}
      >
        {error ?? status}
      </Text>
    </>
  );
}

/** Header of the list of samples. */
export function StudyHead({ readyCount }: { readyCount: number }) {
  const { t } = useTranslation();
  return (
    <View style={styles.study}>
      <Heading style={styles.title} numberOfLines={1}>
        {t('study.pouch.title')}
      </Heading>
      {readyCount > 0 && (
        <Text style={styles.ready} numberOfLines={1}>
          {t('study.pouch.readyCount', { count: readyCount })}
        </Text>
      )}
    </View>
  );
}

type PouchCoverProps = {
  /** The pouch has loaded. */
  ready: boolean;
  here: StoneRock | null;
  /** The name of the rock underfoot. */
  under: string;
  count: string;
};

const { height } = headPlate;
const underLines = 3;

/**
 * The top of the pouch: the rock in which a stone from home would be opened, and how full the pouch
 * is.
 */
const PouchCover = memo(function PouchCover({ ready, here, under, count }: PouchCoverProps) {
  if (!ready) return <View style={[styles.cover, styles.waiting]} />;
  const ink = rockEraInk(here);
  const letters = { color: ink ? colors.plateKnockout : colors.text };
  return (
    <View
      accessible
      aria-label={`${under}, ${count}`}
      style={[styles.cover, { backgroundColor: ink ? eraFieldColor(ink) : colors.surface }]}
    >
      <FitWrapText
        style={[styles.under, letters]}
        lines={underLines}
        height={height - 2 * space.xs}
        slotStyle={styles.words}
      >
        {under}
      </FitWrapText>
      <Text style={[styles.count, letters]} numberOfLines={1}>
        {count}
      </Text>
    </View>
  );
});

/** Side length of a slot, so that a row fills the window's width. */
const pouchSlotSide = (windowWidth: number): number => columnWidth(windowWidth, { columns, gap });

type PouchSlotProps = {
  side: number;
  stone: PouchStone | null;
  /** The rock under the player. A stone from home takes its kind. */
  here: StoneRock | null;
  onPress: (stoneId: string) => void;
  /** Lets a coach mark point at the slot. */
  target?: ReturnType<typeof useCoachTarget>;
};

const PouchSlot = memo(function PouchSlot({ side, stone, here, onPress, target }: PouchSlotProps) {
  const { t } = useTranslation();
  if (!stone) {
    return (
      <View accessible role="img" aria-label={t('home.tray.slotEmptyA11y')} style={{ width: side }}>
        <View style={[styles.square, { height: side }]} />
        <View style={styles.name} />
      </View>
    );
  }
  const name = capitalized(
    stone.origin === 'home' ? t('home.tray.homeStone') : t(stoneRockLabelKey(stone.rock?.family)),
  );
  return (
    <View ref={target?.ref} onLayout={target?.onLayout} style={{ width: side }}>
      <Press label={`${t('home.stone.title')}. ${name}`} onPress={() => onPress(stone.id)}>
        <View style={[styles.square, styles.full, { height: side }]}>
          <Pebble width={side * pebbleRatio} rock={stonePaintRock(stone, here)} />
        </View>
        <View style={styles.name}>
          <FitText style={styles.nameText} maxFontScale={1} maxLines={2}>
            {name}
          </FitText>
        </View>
      </Press>
    </View>
  );
});

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap, marginTop: space.lg },
  status: {
    ...type.caption,
    marginTop: space.md,
    marginBottom: study.sectionGap - trades.pouch.blockGap,
    color: colors.textMuted,
  },
  study: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: space.md,
    marginTop: trades.pouch.blockGap,
    marginBottom: space.md,
  },
  title: { ...type.subtitle, flexShrink: 1, color: colors.text },
  ready: { ...type.tag, color: colors.text },
  cover: coverPlate,
  waiting: { backgroundColor: colors.surfaceMuted },
  words: { flex: 1 },
  under: type.subtitle,
  count: type.counterLg,
  square: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  full: { backgroundColor: colors.surfaceMuted, boxShadow: depth.raised },
  name: { height: lineHeight.caption, marginTop: space.xs },
  // A name of two lines has shrunk by then, and extends into the gap between the rows.
  nameText: { ...type.caption, lineHeight: 15, color: colors.textBody, textAlign: 'center' },
});
