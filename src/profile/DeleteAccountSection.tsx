import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { ConfirmDialog } from '@/foundation/ui/ConfirmDialog';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ProfileSectionTitle } from '@/foundation/ui/ProfileSettingsPlate';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { Text } from '@/foundation/ui/Text';
import { useSession } from '@/session/sessionStore';
import { radius, screenGutter, space, stroke } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import {
  leaveFarewell,
  showInterruptedDeletion,
  startDeletion,
  useDeletion,
} from './deleteAccountActions';

export function DeleteAccountSection() {
  const { t } = useTranslation();
  const { phase, failed } = useDeletion();
  const [asking, setAsking] = useState(false);
  const isPending = phase === 'pending';
  const isLinking = useSession((session) => session.linking);
  useEffect(showInterruptedDeletion, []);
  return (
    <View style={styles.section}>
      <ProfileSectionTitle label={t('profile.deleteAccount.section')} />
      <KeyButton
        variant="secondary"
        destructive
        icon="trash-outline"
        label={t(isPending ? 'profile.deleteAccount.pending' : 'profile.deleteAccount.action')}
        accessibilityLabel={t('profile.deleteAccount.action')}
        accessibilityHint={t('profile.deleteAccount.hint')}
        waiting={isLinking}
        onPress={() => setAsking(true)}
      />
      <Text style={styles.hint}>{t('profile.deleteAccount.hint')}</Text>
      {failed && <Failure />}
      <ConfirmDialog
        visible={asking}
        destructive
        title={t('profile.deleteAccount.confirmTitle')}
        message={t('profile.deleteAccount.confirmBody')}
        confirmLabel={t('profile.deleteAccount.confirmAction')}
        cancelLabel={t('profile.deleteAccount.cancel')}
        onConfirm={() => {
          setAsking(false);
          void startDeletion();
        }}
        onCancel={() => setAsking(false)}
      />
      <Farewell visible={phase === 'done'} />
    </View>
  );
}

function Failure() {
  const { t } = useTranslation();
  const title = t('profile.deleteAccount.errorTitle');
  const body = t('profile.deleteAccount.errorBody');
  useAnnouncement(`${title}. ${body}`);
  return (
    <View style={styles.failure}>
      <Text style={styles.failureTitle}>{title}</Text>
      <Text style={styles.failureBody}>{body}</Text>
    </View>
  );
}

function Farewell({ visible }: { visible: boolean }) {
  const { t } = useTranslation();
  const title = t('profile.deleteAccount.doneTitle');
  // A deleted guest continues as a new guest.
  const isGuest = useSession(({ accountKind }) => accountKind === 'guest');
  const body = isGuest ? 'doneGuestBody' : 'doneBody';
  return (
    <ScreenModal visible={visible} title={title} onBack={leaveFarewell}>
      <FadeIn style={styles.scrim}>
        <View style={styles.card}>
          <Heading style={styles.doneTitle}>{title}</Heading>
          <Text style={styles.doneBody}>{t(`profile.deleteAccount.${body}`)}</Text>
        </View>
      </FadeIn>
    </ScreenModal>
  );
}

const styles = StyleSheet.create({
  section: {
    gap: space.sm,
    paddingTop: space.lg,
    borderTopWidth: stroke.strong,
    borderTopColor: colors.borderStrong,
  },
  hint: { ...type.caption, color: colors.textMuted },
  failure: { padding: space.lg, borderRadius: radius.md, backgroundColor: colors.surface },
  failureTitle: { ...type.bodyStrong, color: colors.danger },
  failureBody: { ...type.caption, color: colors.textBody },
  scrim: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: screenGutter,
    backgroundColor: colors.scrim,
  },
  card: {
    width: '100%',
    maxWidth: sheets.dialog.maxWidth,
    gap: space.sm,
    padding: space.xl,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.modal,
  },
  doneTitle: { ...type.title, color: colors.text },
  doneBody: { ...type.body, color: colors.textBody },
});
