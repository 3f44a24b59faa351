import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { FadeIn } from '@/foundation/ui/FadeIn';
import type { IconName } from '@/foundation/ui/iconNames';
import { KeyButton, type KeyButtonProps } from '@/foundation/ui/KeyButton';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useElapsed } from '@/foundation/useElapsed';
import type { TextKey } from '@/i18n/textKeys';
import { duration, eventScreen, keySlotSm, space } from '@/tokens/layout';
import type { BoxAction, BoxFooterPlan } from './boxState';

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
  /** The contents are still being revealed: the next actions appear with their texts. */
  revealing: boolean;
  busy: BoxAction | null;
  onAction: (action: BoxAction) => void;
};

/** Buttons below a box: a large one above two half-width ones. Their space is always reserved. */
export function BoxFooter({ plan, kind, waiting, revealing, busy, onAction }: Props) {
  const { t } = useTranslation();
  const offersNext = !waiting && !revealing;
  const primary = offersNext ? plan.primary : 'open';
  const textOf = (action: BoxAction) => t((kind === 'trade' ? tradeLabels : labels)[action]);
  const boxIcon = kind === 'gift' ? 'gift' : 'swap-horizontal';
  return (
    <ScreenFooter style={styles.footer}>
      <BoxKey
        open={{ label: textOf('open'), icon: boxIcon }}
        next={primary === 'open' ? null : { label: textOf(primary), icon: icons[primary] }}
        waiting={waiting}
        disabled={plan.primaryDisabled}
        onPress={() => onAction(primary)}
      />
      <View style={styles.halves}>
        <SharedFontSize>
          {[plan.left, plan.right].map((action, index) =>
            action && offersNext ? (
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

type Face = Pick<KeyButtonProps, 'label' | 'icon'>;
type BoxKeyProps = Pick<KeyButtonProps, 'waiting' | 'disabled' | 'onPress'> & {
  open: Face;
  /** Replaces `open` after the box has been opened. */
  next: Face | null;
};

/** The main button: it opens the box, and then continues. The screen reader's focus stays on it. */
export function BoxKey({ open, next, ...key }: BoxKeyProps) {
  const [opens] = useState(next === null);
  const opacity = useFadeOn(next === null, duration.fast);
  const isFaded = useElapsed(next !== null, duration.fast);
  return (
    <View>
      <KeyButton {...key} {...(next ?? open)} />
      {opens && next && !isFaded && (
        <Animated.View aria-hidden style={[styles.givingWay, { opacity }]}>
          <KeyButton {...open} onPress={() => {}} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: eventScreen.gutter, gap: eventScreen.keysGap },
  halves: { flexDirection: 'row', gap: eventScreen.keysGap, height: keySlotSm },
  half: { flex: 1 },
  givingWay: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
