import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScannerState } from '@/api/stores/scannerStore';
import type { Look } from '@/contract/looks';
import { deviceLookColors } from '@/foundation/lookColors';
import { LookPanel } from '@/looks/LookPanel';
import { SparkBurst } from '@/reveal/SparkBurst';
import { LevelSquare } from '@/scanner/LevelSquare';
import { withLook } from '@/scanner/levelLook';
import { eventScreen, levelSquare } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { invite, looksScreen } from '@/tokens/screens';
import { GiftBox } from '../boxes/GiftBox';
import { GIFT_BOX_REACH } from '../boxes/giftBoxReach';
import { useBoxMotion } from '../boxes/useBoxMotion';
import type { InviteGiftPhase } from './useInviteGiftScene';

type Props = {
  look: Look | null;
  phase: InviteGiftPhase;
  /** The scanner shows the look from the box. */
  lookOn: boolean;
  inks: { flash: string; ribbon: string };
  onOpen: () => void;
};

const burst = { ...reveal.sparks.large, startMs: 0 };

/** The player's scanner behind a wrapped box, and then in its new look. */
export function InviteGiftDevice({ look, phase, lookOn, inks, onOpen }: Props) {
  const { t } = useTranslation();
  const scanner = useScannerState();
  const [worn] = useState(() => scanner?.deviceLook ?? null);
  const motion = useBoxMotion({
    waits: phase === 'closed',
    lifted: phase !== 'closed',
    givesWay: phase !== 'closed',
    arrives: false,
  });
  const paint = deviceLookColors(look && lookOn ? withLook(worn, look) : worn);
  return (
    <View style={styles.place}>
      <LevelSquare size="profile" scanner={scanner} look={paint} />
      <LookPanel
        body={paint.body}
        width={levelSquare.side}
        height={looksScreen.hero.panelHeight}
        fade
      />
      <View style={styles.middle}>
        {phase === 'opening' && lookOn && (
          <SparkBurst burst={burst} ink={inks.flash} otherInk={inks.ribbon} />
        )}
      </View>
      {phase !== 'open' && (
        <View style={styles.box}>
          <GiftBox
            ribbon={inks.ribbon}
            motion={motion}
            label={t('invite.gift.open')}
            disabled={phase !== 'closed'}
            onPress={onOpen}
          />
        </View>
      )}
    </View>
  );
}

const { panelGap } = looksScreen.hero;

const styles = StyleSheet.create({
  place: {
    height: invite.box.side + 2 * GIFT_BOX_REACH,
    marginTop: eventScreen.headlineGap,
    alignItems: 'center',
    justifyContent: 'center',
    gap: panelGap,
  },
  middle: {
    position: 'absolute',
    left: '50%',
    top: '50%',
    width: 0,
    height: 0,
    pointerEvents: 'none',
  },
  box: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
