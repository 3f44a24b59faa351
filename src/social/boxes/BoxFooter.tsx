import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { hiddenFromScreenReader } from '@/foundation/ui/hiddenFromScreenReader';
import type { IconName } from '@/foundation/ui/iconNames';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { fadeTo, play } from '@/foundation/ui/motion';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import type { TextKey } from '@/i18n/textKeys';
import { duration, eventScreen, keySlotSm, space } from '@/tokens/layout';
import type { BoxAction, BoxFooterPlan } from './boxFooter';

const labels: Record<BoxAction, TextKey> = {
  open: 'gifts.open.open',
  toMap: 'gifts.open.toMap',
  toCard: 'gifts.open.toCard',
  share: 'gifts.open.share',
  takeBack: 'gifts.pending.takeBack',
  retry: 'gifts.open.retry',
  next: 'trades.box.next',
  giveBack: 'gifts.open.giveBack',
  more: 'trades.box.again',
  putMore: 'trades.box.putMore',
};
const tradeLabels = { ...labels, open: 'trades.box.open', toMap: 'trades.box.toMap' } as const;
const icons: Partial<Record<BoxAction, IconName>> = {
  toMap: 'map',
  share: 'share-social',
  retry: 'refresh',
  next: 'arrow-forward',
  giveBack: 'gift',
  more: 'swap-horizontal',
};

type Props = {
  plan: BoxFooterPlan;
  kind: 'gift' | 'trade';
  /**
   * The box's contents are loading: the button does not respond, and no other action is offered
   * yet.
   */
  waiting: boolean;
  busy: BoxAction | null;
  onAction: (action: BoxAction) => void;
};

/** Buttons below a box: a large one above two half-width ones. Their space is always reserved. */
export function BoxFooter({ plan, kind, waiting, busy, onAction }: Props) {
  const { t } = useTranslation();
  const primary = waiting ? 'open' : plan.primary;
  const textOf = (action: BoxAction) => t((kind === 'trade' ? tradeLabels : labels)[action]);
  const boxIcon = kind === 'gift' ? 'gift' : 'swap-horizontal';
  const [hasWaited, setHasWaited] = useState(false);
  if (waiting && !hasWaited) setHasWaited(true);
  return (
    <ScreenFooter style={styles.footer}>
      <View>
        <KeyButton
          label={textOf(primary)}
          icon={primary === 'open' ? boxIcon : icons[primary]}
          waiting={waiting}
          disabled={plan.primaryDisabled}
          onPress={() => onAction(primary)}
        />
        {hasWaited && primary !== 'open' && (
          <GivingWay>
            <KeyButton label={textOf('open')} icon={boxIcon} onPress={() => {}} />
          </GivingWay>
        )}
      </View>
      <View style={styles.halves}>
        <SharedFontSize>
          {[plan.left, plan.right].map((action, index) =>
            action && !waiting ? (
              <FadeIn key={action} ms={duration.fast} style={styles.half}>
                <KeyButton
                  variant="secondary"
                  padX={space.sm}
                  maxFontScale={eventScreen.headlineMaxFontScale}
                  label={textOf(action)}
                  icon={action === 'toMap' && primary === 'giveBack' ? 'map' : undefined}
                  waiting={busy === action}
                  disabled={action === 'takeBack' && plan.primaryDisabled}
                  onPress={() => onAction(action)}
                />
              </FadeIn>
            ) : (
              // biome-ignore lint/suspicious/noArrayIndexKey: empty slots never move
              <View key={index} style={styles.half} />
            ),
          )}
        </SharedFontSize>
      </View>
    </ScreenFooter>
  );
}

/**
 * Fades out the open button when the next buttons appear. Does not move the screen reader's focus.
 */
function GivingWay({ children }: { children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(1));
  const [gone, setGone] = useState(false);
  useEffect(() => play(fadeTo(opacity, 0, duration.fast), () => setGone(true)), [opacity]);
  if (gone) return null;
  return (
    <Animated.View {...hiddenFromScreenReader} style={[styles.givingWay, { opacity }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: eventScreen.gutter, gap: eventScreen.keysGap },
  halves: { flexDirection: 'row', gap: eventScreen.keysGap, height: keySlotSm },
  half: { flex: 1 },
  givingWay: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
