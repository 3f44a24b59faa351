import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScannerState } from '@/api/stores/scannerStore';
import type { InviteGift } from '@/contract/invites';
import type { Look } from '@/contract/looks';
import { useAnnouncement } from '@/foundation/announce';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { deviceLookColors } from '@/foundation/lookColors';
import { soundCelebrateAssembled } from '@/foundation/sounds';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useElapsed } from '@/foundation/useElapsed';
import type { Translate } from '@/i18n/translate';
import { LookPanel } from '@/looks/LookPanel';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { SparkBurst } from '@/reveal/SparkBurst';
import { LevelSquare } from '@/scanner/LevelSquare';
import { withLook } from '@/scanner/levelLook';
import { eventScreen, levelSquare, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { invite, looksScreen } from '@/tokens/screens';
import { GIFT_BOX_REACH, GiftBox, useBoxMotion } from '../boxes/GiftBox';

type InviteGiftPhase = 'closed' | 'opening' | 'open';

const { revealMs, lineMs } = reveal.inviteGift;
const { staggerMs, inMs, rise } = reveal.summaryRows;
const { count, staggerMs: sparkMs, lifeMs } = reveal.sparks.large;
const endMs = Math.max(lineMs + staggerMs + inMs, revealMs + count * sparkMs + lifeMs);

/** Phases of the gift screen: closed box, opening, all contents. The player can skip to the end. */
export function useInviteGiftScene() {
  const [opened, setOpened] = useState(false);
  const [skipped, setSkipped] = useState(false);
  const look = useElapsed(opened, revealMs) || skipped;
  const words = useElapsed(opened, lineMs) || skipped;
  const ended = useElapsed(opened, endMs) || skipped;
  useEffect(() => {
    if (!look) return;
    soundCelebrateAssembled();
    hapticCelebrateSuccess();
  }, [look]);
  const phase: InviteGiftPhase = opened ? (ended ? 'open' : 'opening') : 'closed';
  return {
    phase,
    /** The parts that are visible so far. */
    seen: { look, words },
    open: () => setOpened(true),
    finish: () => setSkipped(true),
  };
}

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
    canOpen: phase === 'closed',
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

function lineOf(t: Translate, { role, fromName, hostGotLook }: InviteGift): string {
  if (role === 'host') return t('invite.gift.hostLine');
  if (role !== 'friend') return '';
  const name = fromName || t('invite.nameFallback');
  return t(`invite.gift.${hostGotLook ? 'lineBoth' : 'lineKnown'}`, { name });
}

type InviteGiftWordsProps = { gift: InviteGift; shown: boolean; state: RevealState };

const lines = 2;

/**
 * The contents of the box, and who invited the player. The space is reserved before the texts
 * appear.
 */
export function InviteGiftWords({ gift, shown, state }: InviteGiftWordsProps) {
  const { t } = useTranslation();
  const scale = useFontScale();
  const lineSlot = lines * lineHeight.body * scale;
  const name = gift.look ? t('invite.gift.look', { name: gift.look.name }) : '';
  const line = lineOf(t, gift);
  useAnnouncement(shown ? [name, line].filter(Boolean).join('. ') : null);
  return (
    <View style={[styles.slot, { height: lineHeight.caption * scale + space.xs + lineSlot }]}>
      {shown && (
        <>
          <Entrance {...{ state, inMs, rise }}>
            <Text style={styles.name} numberOfLines={1}>
              {name}
            </Text>
          </Entrance>
          <Entrance {...{ state, inMs, rise }} delayMs={staggerMs}>
            <FitWrapText style={styles.line} lines={lines} height={lineSlot}>
              {line}
            </FitWrapText>
          </Entrance>
        </>
      )}
    </View>
  );
}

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
  slot: { marginTop: eventScreen.quietGap, gap: space.xs },
  name: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  line: { ...type.body, color: colors.textBody, textAlign: 'center' },
});
