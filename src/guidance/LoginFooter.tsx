import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text } from 'react-native';
import { touchMin } from '@/foundation/tokens/layout';
import { colors, type } from '@/foundation/tokens/palette';
import { authScreen } from '@/foundation/tokens/screens';
import { GoogleSignInControls } from '@/session/GoogleSignInControls';

type LoginFooterProps = {
  onNotNow: () => void;
  /** In place of "Not now". */
  label?: string;
  onBusyChange?: (busy: boolean) => void;
};

/** The way in and the way out of every invitation to sign in. */
export function LoginFooter({ onNotNow, label, onBusyChange }: LoginFooterProps) {
  const { t } = useTranslation();
  const [busy, setBusy] = useState(false);
  const text = label ?? t('auth.notNow');
  return (
    <>
      <GoogleSignInControls
        onBusyChange={(now) => {
          setBusy(now);
          onBusyChange?.(now);
        }}
      />
      <Pressable
        style={styles.notNow}
        role="button"
        aria-label={text}
        aria-disabled={busy}
        disabled={busy}
        onPress={onNotNow}
      >
        <Text
          style={[styles.label, busy && styles.dim]}
          numberOfLines={1}
          maxFontSizeMultiplier={authScreen.maxFontScale}
        >
          {text}
        </Text>
      </Pressable>
    </>
  );
}

const styles = StyleSheet.create({
  notNow: {
    height: touchMin,
    marginTop: authScreen.keysGap,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { ...type.buttonSm, color: colors.textMuted },
  dim: { color: colors.textDim },
});
