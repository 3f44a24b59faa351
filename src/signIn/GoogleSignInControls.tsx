import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { ConfirmDialog } from '@/foundation/ui/ConfirmDialog';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useSession, useSignedIn } from '@/session/sessionStore';
import { keySlotSm } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { authScreen } from '@/tokens/screens';
import { GoogleSignInButton } from './GoogleSignInButton';
import { isGoogleSignInConfiguredForPlatform } from './nativeGoogleActions';
import { signOut } from './signOutActions';
import { useGoogleSignIn } from './useGoogleSignIn';

type Props = {
  /** "gate" shows the sign-in button, "profile" the sign-out button. */
  layout?: 'gate' | 'profile';
  /** Secondary text above the sign-in button. */
  note?: string | null;
  onBusyChange?: (busy: boolean) => void;
};

export function GoogleSignInControls({ layout = 'gate', note = null, onBusyChange }: Props) {
  const signedIn = useSignedIn();
  const available = isGoogleSignInConfiguredForPlatform();
  if (layout === 'profile') {
    if (!available) return <Unavailable />;
    return signedIn && <SignOutButton />;
  }
  if (available) return <SignIn note={note} onBusyChange={onBusyChange} />;
  return (
    <>
      <NoteSlot text={note} />
      <View style={styles.keySlot}>
        <Unavailable />
      </View>
    </>
  );
}

function SignIn({ note, onBusyChange }: Pick<Props, 'note' | 'onBusyChange'>) {
  const { t } = useTranslation();
  const { busy, error, signIn } = useGoogleSignIn(onBusyChange);
  // `linking` is also true while the player is being deleted.
  const isWaiting = useSession((session) => session.linking) || busy;
  return (
    <>
      <NoteSlot text={error ? t(error) : note} isError={error !== null} />
      <View style={styles.keySlot}>
        {isWaiting ? (
          <KeyButton
            variant="secondary"
            label={t(busy ? 'auth.connecting' : 'auth.signInGoogle')}
            waiting
            onPress={signIn}
          />
        ) : (
          <GoogleSignInButton onPress={signIn} />
        )}
      </View>
    </>
  );
}

/**
 * Keeps its height without a text, so that the layout does not shift when one appears. Only a third
 * line makes it higher.
 */
function NoteSlot({ text, isError = false }: { text?: string | null; isError?: boolean }) {
  const fontScale = useFontScale();
  useAnnouncement(text ?? null);
  return (
    <View style={[styles.note, { minHeight: authScreen.noteSlot * fontScale }]}>
      <Text style={[styles.noteText, isError && styles.error]} numberOfLines={3}>
        {text}
      </Text>
    </View>
  );
}

function Unavailable() {
  const { t } = useTranslation();
  return (
    <Text style={styles.unavailable} numberOfLines={2}>
      {t('auth.googleUnavailable')}
    </Text>
  );
}

type Step = 'idle' | 'asking' | 'leaving';

function SignOutButton() {
  const { t } = useTranslation();
  const [step, setStep] = useState<Step>('idle');
  const isLinking = useSession((session) => session.linking);
  const leave = () => {
    setStep('leaving');
    signOut().finally(() => setStep('idle'));
  };
  return (
    <>
      <KeyButton
        variant="secondary"
        label={t('auth.signOut')}
        spinner={step === 'leaving'}
        waiting={isLinking && step !== 'leaving'}
        onPress={() => setStep('asking')}
      />
      <ConfirmDialog
        visible={step === 'asking'}
        title={t('auth.signOutConfirmTitle')}
        message={t('auth.signOutConfirmText')}
        confirmLabel={t('auth.signOut')}
        onConfirm={leave}
        onCancel={() => setStep('idle')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  note: { justifyContent: 'flex-end', marginBottom: authScreen.noteGap },
  noteText: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  error: { color: colors.danger },
  keySlot: { height: keySlotSm, justifyContent: 'center' },
  unavailable: { ...type.caption, color: colors.textDim, textAlign: 'center' },
});
