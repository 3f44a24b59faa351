import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useSession } from '@/session/sessionStore';
import { colors, type } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';
import { LoginFooter } from './LoginFooter';
import { useSignInSheet } from './signInSheetStore';

/** A sign-in sheet that any screen can open. */
export function SignInSheetHost() {
  const { t } = useTranslation();
  const { source, close: onDismiss } = useSignInSheet();
  const hasAccount = useSession((session) => session.accountKind === 'account');
  const [busy, setBusy] = useState(false);

  // Reset the request once the player has an account, or the sheet would open again after a
  // sign-out.
  useEffect(() => {
    if (source !== null && hasAccount) onDismiss();
  }, [source, hasAccount, onDismiss]);

  return (
    <SheetModal
      title={t('auth.gateSubtitle')}
      visible={source !== null && !hasAccount}
      logName="sign-in"
      locked={busy}
      onDismiss={onDismiss}
    >
      {(close) => (
        <>
          <Text style={styles.body} numberOfLines={homeCall.ask.bodyLines}>
            {t('profile.account.guestBody')}
          </Text>
          <LoginFooter onNotNow={close} onBusyChange={setBusy} />
        </>
      )}
    </SheetModal>
  );
}

const styles = StyleSheet.create({
  body: { ...type.body, color: colors.textBody },
});
