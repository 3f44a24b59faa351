import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useCoachTarget } from '@/coach/useCoachTarget';
import type { StarterKit } from '@/contract/guidance';
import { soundUiTick } from '@/foundation/sounds';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { TickText } from '@/foundation/ui/TickText';
import { StarterKitSheet } from '@/guidance/StarterKitSheet';
import { kitCounter, kitItemTextId, kitNextItem } from '@/guidance/starterKit';
import { openLoginWall } from '@/session/loginWall';
import { mapHud, segStrip } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { starterKit } from '@/tokens/screens';
import { useFrozen } from '../explore/useFrozenDuringScan';
import { HudSeg } from './HudSeg';
import { HudSlot, HudSlotFace, type HudSlotProps } from './HudSlot';
import { closeHudSheet, openHudSheet, useHudSheet } from './hudSheetStore';
import { hudLineTextProps } from './hudSlotBlock';
import { goToKitItem } from './kitStepActions';

type Props = {
  top: number;
  view: 'kit' | 'guest';
  hold: boolean;
  onNearestPoint: () => void;
};

/** The starter kit, or for a guest whose trial is over, the offer to sign in. */
export const MapKitSlot = memo(function MapKitSlot({ top, view, hold, onNearestPoint }: Props) {
  const current = useStarterKitStore((state) => state.kit);
  const kit = useFrozen(current, hold);
  if (view === 'guest') return <GuestPlate top={top} cells={kit?.items.length ?? usualGoals} />;
  return (
    <>
      {kit && <KitPlate top={top} kit={kit} />}
      {current && <KitSheet kit={current} onNearestPoint={onNearestPoint} />}
    </>
  );
});

const usualGoals = 6;

type Place = Pick<HudSlotProps, 'top' | 'canFinish'>;

/** The next goal of the starter kit, and the number of completed ones. */
export function KitPlate({ kit, ...place }: Place & { kit: StarterKit }) {
  const { t } = useTranslation();
  const isOpen = useHudSheet(({ open }) => open === 'kit');
  const coach = useCoachTarget('kit');
  const next = kitNextItem(kit);
  const name = next ? t(`starterKit.hud.next.${kitItemTextId(next)}`) : '';
  const { done, total, items } = kit;
  return (
    <HudSlot
      {...place}
      label={t('starterKit.slotA11y', { done, total, step: name })}
      expanded={isOpen}
      coach={coach}
      onPress={() => {
        soundUiTick();
        coach.done();
        openHudSheet('kit');
      }}
    >
      {(barInset) => (
        <HudSlotFace
          barInset={barInset}
          line={
            <>
              <FitText {...hudLineTextProps} style={styles.name} slotStyle={styles.grow}>
                {name}
              </FitText>
              <TickText value={kitCounter(kit)} style={styles.counter} numberOfLines={1} />
            </>
          }
          bar={<KitStrip cells={items.map((item) => item.done)} />}
        />
      )}
    </HudSlot>
  );
}

type SheetProps = Pick<Props, 'onNearestPoint'> & { kit: StarterKit };

function KitSheet({ kit, onNearestPoint }: SheetProps) {
  const isOpen = useHudSheet(({ open }) => open === 'kit');
  return (
    <StarterKitSheet
      visible={isOpen && kit.status === 'open'}
      kit={kit}
      onClose={closeHudSheet}
      onDo={(id) => {
        const item = kit.items.find((each) => each.id === id);
        if (item) goToKitItem(item, onNearestPoint);
      }}
    />
  );
}

/** Shown when a guest's trial is over and all its goals are completed. */
export function GuestPlate({ cells, ...place }: Place & { cells: number }) {
  const { t } = useTranslation();
  return (
    <HudSlot {...place} label={t('guestWall.slotA11y')} onPress={() => openLoginWall(null)}>
      {(barInset) => (
        <HudSlotFace
          barInset={barInset}
          line={
            <>
              <Icon name="lock-closed" size={starterKit.hudLockIcon} color={colors.textMuted} />
              <FitText {...hudLineTextProps} style={styles.locked} slotStyle={styles.grow}>
                {t('guestWall.hud.next')}
              </FitText>
              <Icon name="checkmark-circle" size={mapHud.taskDoneIcon} color={colors.text} />
            </>
          }
          bar={<KitStrip cells={Array(cells).fill(true)} />}
        />
      )}
    </HudSlot>
  );
}

const KitStrip = ({ cells }: { cells: boolean[] }) => (
  <View style={styles.strip}>
    {cells.map((filled, cell) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: goals never change places in the strip
      <HudSeg key={cell} filled={filled} ink={colors.xpFill} style={styles.cell} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  grow: { flex: 1 },
  name: { ...type.bodyStrong, color: colors.text },
  locked: { ...type.bodyStrong, color: colors.textMuted },
  counter: { ...type.tag, color: colors.text, fontVariant: ['tabular-nums'] },
  strip: { flexDirection: 'row', gap: segStrip.gap },
  cell: { flex: 1, height: mapHud.taskBar, borderRadius: segStrip.radius },
});
