import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { useAnnouncement } from '@/foundation/announce';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { colors, lineHeight, type } from '@/tokens/palette';
import { invite } from '@/tokens/screens';
import { formatInviteCode } from '../codeKinds';
import { useSheetTask } from '../useSheetTask';
import { CodeField } from './CodeField';
import { type CodeError, cleanInput, errorKey } from './enteredCode';
import {
  closeInviteCodeSheet,
  openInviteCodeSheet,
  useInviteCodeSheet,
} from './inviteCodeSheetStore';
import { dismissInviteRefusal, useInviteRefusal } from './inviteStore';
import { submitEnteredCode } from './submitCodeActions';

/**
 * Renders the code sheet over any screen. If a code was rejected in the background, the sheet opens
 * once nothing else covers the map.
 */
export function InviteCodeSheetHost() {
  const openId = useInviteCodeSheet((sheet) => sheet.openId);
  const refusal = useInviteRefusal();
  const hasTurn = useMapPrompt('code', refusal !== null && openId === 0);
  useEffect(() => {
    if (!hasTurn || !refusal) return;
    openInviteCodeSheet({ prefill: formatInviteCode(refusal.code), refusal: refusal.reason });
    dismissInviteRefusal();
  }, [hasTurn, refusal]);
  return openId > 0 && <InviteCodeSheet key={openId} />;
}

const hintLines = 2;

/** Sheet to enter a friend's gift or invite code. */
export function InviteCodeSheet() {
  const { t } = useTranslation();
  const scale = useFontScale();
  const { text, error, sending, done, sheet, change, submit } = useCodeForm();
  const title = t('invite.enter.title');
  const fault = error ? t(errorKey(error)) : '';
  useAnnouncement(fault || null);
  return (
    <SheetModal {...sheet} title={title} logName="invite-code">
      {() => (
        <>
          <Text
            style={[styles.hint, { height: hintLines * lineHeight.caption * scale }]}
            numberOfLines={hintLines}
          >
            {t('invite.enter.hint')}
          </Text>
          <CodeField
            label={title}
            placeholder={t('invite.enter.placeholder')}
            value={text}
            failed={error !== null}
            done={done}
            onChange={change}
            onDone={submit}
          />
          <FitText
            style={styles.error}
            slotStyle={{ height: lineHeight.caption * scale, marginTop: invite.field.noteGap }}
          >
            {fault}
          </FitText>
          <KeyButton
            label={t('invite.enter.done')}
            icon="checkmark"
            style={styles.key}
            disabled={text === ''}
            waiting={sending}
            onPress={submit}
          />
        </>
      )}
    </SheetModal>
  );
}

/** State of the sheet from opening to the result of the code. */
function useCodeForm() {
  const [{ prefill, refusal }] = useState(useInviteCodeSheet.getState);
  const [text, setText] = useState(() => cleanInput(prefill ?? ''));
  const [error, setError] = useState<CodeError | null>(refusal);
  const { sending, done, start, end, finish, sheet } = useSheetTask(closeInviteCodeSheet);
  const submit = async () => {
    if (text === '' || !start('main')) return;
    const result = await submitEnteredCode(text);
    if (result.error === null) return finish(result.goOn);
    end();
    setError(result.error);
  };
  return {
    text,
    error,
    sending: sending !== null,
    done,
    sheet,
    submit: () => void submit(),
    change: (typed: string) => {
      if (sending !== null) return;
      setText(cleanInput(typed));
      setError(null);
    },
  };
}

const styles = StyleSheet.create({
  hint: { ...type.caption, color: colors.textMuted, marginBottom: invite.field.keyGap },
  error: { ...type.caption, color: colors.danger, textAlign: 'center' },
  key: { marginTop: invite.field.keyGap },
});
