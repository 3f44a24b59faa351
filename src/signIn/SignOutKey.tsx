import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ConfirmDialog } from '@/foundation/ui/ConfirmDialog';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { signOut } from './signOutActions';

type Step = 'idle' | 'asking' | 'leaving';

export function SignOutKey() {
  const { t } = useTranslation();
  const [step, setStep] = useState<Step>('idle');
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
