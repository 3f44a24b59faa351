import { useRouter } from 'expo-router';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScanCharge } from '@/api/stores/scanChargeStore';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import type { StarterKit, StarterKitItemId } from '@/contract/guidance';
import { soundUiTick } from '@/foundation/sounds';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { scaledText } from '@/foundation/ui/scaledText';
import { TickText } from '@/foundation/ui/TickText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { kitCounter, kitItemTextId, kitNextItem } from '@/guidance/starterKit';
import { openLoginWall } from '@/session/loginWall';
import { mapHudTaskLeft } from '@/tokens/dock';
import { fit, mapHud, mapHudHeight, radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { findScreen, starterKit } from '@/tokens/screens';
import { useAfterScan } from '../explore/useAfterScan';
import { HudPlate } from './HudPlate';
import { HudSeg } from './HudSeg';
import { openHudHint } from './hudHintStore';
import { takeKitStep } from './kitStepActions';
import type { HudPlace } from './MapHud';

/** The first goals, and for a guest whose trial is over, the way to go on. */
export const MapKitSlot = memo(function MapKitSlot(place: HudPlace) {
  const kit = useAfterScan(useStarterKitStore((state) => state.kit));
  const walled = useGuestWallKnown();
  if (kit?.status === 'open') return <KitPlate {...place} kit={kit} />;
  return walled ? <GuestPlate {...place} cells={kit?.items.length ?? usualGoals} /> : null;
});

const usualGoals = 6;

function KitPlate({ kit, row1Top, row2Top }: HudPlace & { kit: StarterKit }) {
  const { t } = useTranslation();
  const router = useRouter();
  const counter = scaledText(type.tag, useFontScale());
  const next = kitNextItem(kit);
  if (!next) return null;
  const step = kitItemTextId(next);
  const name = t(`starterKit.hud.next.${step}`);

  const go = () => {
    soundUiTick();
    if (albumSteps.has(step)) router.navigate('/collection');
    else if (!takeKitStep(step)) openHudHint('kit');
  };
  const { done, total, items } = kit;
  return (
    <>
      <Slot
        top={row1Top}
        label={t('starterKit.slotA11y', { done, total, step: name })}
        onPress={go}
        cells={items.map((item) => item.done)}
      >
        <FitText style={styles.name} minScale={fit.minScale.text} slotStyle={styles.grow}>
          {name}
        </FitText>
        <TickText
          value={kitCounter(kit)}
          style={[counter, styles.counter]}
          maxFontSizeMultiplier={1}
          numberOfLines={1}
        />
      </Slot>
      <HudPlate
        hint="kit"
        top={row2Top}
        title={t(`starterKit.item.${step}.name`)}
        lines={[t(`starterKit.item.${step}.hint`)]}
      />
    </>
  );
}

const albumSteps = new Set<StarterKitItemId>(['pickTarget', 'openAlbum']);

function GuestPlate({ row1Top, cells }: HudPlace & { cells: number }) {
  const { t } = useTranslation();
  return (
    <Slot
      top={row1Top}
      label={t('guestWall.slotA11y')}
      onPress={() => openLoginWall(null)}
      cells={Array(cells).fill(true)}
    >
      <Icon name="lock-closed" size={starterKit.hudLockIcon} color={colors.textMuted} />
      <FitText style={styles.locked} minScale={fit.minScale.text} slotStyle={styles.grow}>
        {t('guestWall.hud.next')}
      </FitText>
      <Icon name="checkmark-circle" size={mapHud.taskDoneIcon} color={colors.text} />
    </Slot>
  );
}

type SlotProps = {
  top: number;
  label: string;
  onPress: () => void;
  /** Which goals are reached. */
  cells: boolean[];
  children: React.ReactNode;
};

/** The wide plate of the first row: a line of words over a strip. */
function Slot({ top, label, onPress, cells, children }: SlotProps) {
  const left = mapHudTaskLeft(useScanCharge().status !== 'off');
  return (
    <View style={[styles.place, { top, left }]}>
      <Press label={label} onPress={onPress}>
        <View style={styles.plate}>
          <View style={styles.line}>{children}</View>
          <View style={styles.strip}>
            {cells.map((filled, cell) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a goal is its place in the strip
              <HudSeg key={cell} filled={filled} ink={colors.xpFill} style={styles.cell} />
            ))}
          </View>
        </View>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: screenGutter },
  plate: {
    height: mapHudHeight,
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.hud,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  grow: { flex: 1 },
  name: { ...type.bodyStrong, color: colors.text },
  locked: { ...type.bodyStrong, color: colors.textMuted },
  counter: { color: colors.text, fontVariant: ['tabular-nums'] },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    height: mapHud.taskRow2,
    gap: findScreen.albumSeg.gap,
  },
  cell: { flex: 1, height: mapHud.taskBar, borderRadius: findScreen.albumSeg.radius },
});
