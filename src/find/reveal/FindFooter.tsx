import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { KeyButton, type KeyButtonProps } from '@/foundation/ui/KeyButton';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { space } from '@/tokens/layout';
import { findScreen } from '@/tokens/screens';

export type FindFooterProps = {
  primaryLabel: string;
  primaryIcon?: KeyButtonProps['icon'];
  primaryMciIcon?: KeyButtonProps['mciIcon'];
  primaryWaiting?: boolean;
  onPrimary: () => void;
  toMapLabel: string;
  onClose: () => void;
  /** Label of the second small button. Without an action its slot stays empty. */
  shareLabel?: string;
  shareIcon?: KeyButtonProps['icon'];
  onShare?: () => void;
  shareBusy?: boolean;
};

/** The buttons of a find screen: a large one above two small ones. */
export function FindFooter(props: FindFooterProps) {
  const { t } = useTranslation();
  const { shareLabel = '', shareIcon = 'share-social-outline', onShare, shareBusy } = props;
  return (
    <ScreenFooter style={styles.footer}>
      <KeyButton
        label={props.primaryLabel}
        icon={props.primaryIcon}
        mciIcon={props.primaryMciIcon}
        waiting={props.primaryWaiting}
        onPress={props.onPrimary}
      />
      <View style={styles.halves}>
        <SharedFontSize>
          <KeyButton {...halfKey} label={props.toMapLabel} onPress={props.onClose} />
          {onShare ? (
            <KeyButton
              {...halfKey}
              label={shareLabel}
              icon={shareIcon}
              busy={shareBusy}
              accessibilityLabel={shareBusy ? t('share.button.preparing') : undefined}
              onPress={onShare}
            />
          ) : (
            <View style={styles.half} />
          )}
        </SharedFontSize>
      </View>
    </ScreenFooter>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: findScreen.gutter, gap: findScreen.keysGap },
  halves: { flexDirection: 'row', gap: findScreen.keysGap },
  half: { flex: 1 },
});

const halfKey = {
  variant: 'secondary',
  style: styles.half,
  maxFontScale: findScreen.headlineMaxFontScale,
  padX: space.sm,
} as const;
