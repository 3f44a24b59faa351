import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { IconName } from '@/foundation/ui/iconNames';
import { KeyButton } from '@/foundation/ui/KeyButton';
import type { TextKey } from '@/i18n/textKeys';
import { findBottomInset } from '@/tokens/dock';
import { keySlotSm } from '@/tokens/layout';
import { findScreen } from '@/tokens/screens';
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
  /** What is in the box is on its way: the key stands still, and nothing else is offered yet. */
  waiting: boolean;
  /** An action that is being carried out. */
  busy: BoxAction | null;
  onAction: (action: BoxAction) => void;
};

/** The keys under a box: a large one over two halves, whose places are always kept. */
export function BoxFooter({ plan, kind, waiting, busy, onAction }: Props) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const primary = waiting ? 'open' : plan.primary;
  const boxIcon = kind === 'gift' ? 'gift' : 'swap-horizontal';
  return (
    <View style={[styles.footer, { paddingBottom: findBottomInset(bottom) }]}>
      <KeyButton
        label={t(labels[primary])}
        icon={primary === 'open' ? boxIcon : icons[primary]}
        waiting={waiting}
        disabled={plan.primaryDisabled}
        onPress={() => onAction(primary)}
      />
      <View style={styles.halves}>
        {[plan.left, plan.right].map((action, index) =>
          action && !waiting ? (
            <KeyButton
              key={action}
              variant="secondary"
              style={styles.half}
              maxFontScale={findScreen.headlineMaxFontScale}
              label={t(labels[action])}
              icon={action === 'toMap' && primary === 'giveBack' ? 'map' : undefined}
              waiting={busy === action}
              disabled={action === 'takeBack' && plan.primaryDisabled}
              onPress={() => onAction(action)}
            />
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: the place of a half key
            <View key={index} style={styles.half} />
          ),
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: findScreen.gutter, gap: findScreen.keysGap },
  halves: { flexDirection: 'row', gap: findScreen.keysGap, height: keySlotSm },
  half: { flex: 1 },
});
