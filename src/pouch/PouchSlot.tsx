import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { useCoachTarget } from '@/coach/useCoachTarget';
import type { PouchStone, StoneRock } from '@/contract/pouch';
import { FitText } from '@/foundation/ui/FitText';
import { Press } from '@/foundation/ui/Press';
import { capitalized } from '@/i18n/capitalized';
import { Pebble } from '@/study/Pebble';
import { stonePaintRock, stoneRockLabelKey } from '@/study/stoneRock';
import { radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';

const { columns, gap, pebbleRatio } = homeCall.pouch;

/** Side length of a slot, so that a row fills the window's width. */
export const pouchSlotSide = (windowWidth: number): number =>
  Math.floor((windowWidth - 2 * screenGutter - (columns - 1) * gap) / columns);

type Props = {
  side: number;
  stone: PouchStone | null;
  /** The rock under the player. A stone from home takes its kind. */
  here: StoneRock | null;
  onPress: (stoneId: string) => void;
  /** Lets a coach mark point at the slot. */
  target?: ReturnType<typeof useCoachTarget>;
};

export const PouchSlot = memo(function PouchSlot({ side, stone, here, onPress, target }: Props) {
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
