import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { TextButton } from '@/foundation/ui/TextButton';
import { authScreen } from '@/tokens/screens';
import { GoogleSignInControls } from './GoogleSignInControls';

type LoginFooterProps = {
  onNotNow: () => void;
  /** Replaces "Not now". */
  label?: string;
  onBusyChange?: (busy: boolean) => void;
};

/** The sign-in button and "Not now", for every screen that suggests signing in. */
export function LoginFooter({ onNotNow, label, onBusyChange }: LoginFooterProps) {
  const { t } = useTranslation();
  const [busy, setBusy] = useState(false);
  return (
    <>
      <GoogleSignInControls
        onBusyChange={(now) => {
          setBusy(now);
          onBusyChange?.(now);
        }}
      />
      <TextButton
        label={label ?? t('auth.notNow')}
        disabled={busy}
        style={styles.notNow}
        onPress={onNotNow}
      />
    </>
  );
}

const styles = StyleSheet.create({ notNow: { marginTop: authScreen.keysGap } });
