import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { colors, lineHeight, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { LoginFooter } from './LoginFooter';
import { SignInPerks } from './SignInPerks';

type SaveAlbumSheetProps = {
  title: string;
  visible: boolean;
  /** Called when the player closes the sheet without signing in. */
  onDismiss: () => void;
  logName: string;
};

const TITLE_LINES = 2;

/** Suggests signing in to a guest. The sheet cannot be closed while a sign-in is in progress. */
export function SaveAlbumSheet({ title, ...sheet }: SaveAlbumSheetProps) {
  const { t } = useTranslation();
  const [busy, setBusy] = useState(false);
  const titleHeight = TITLE_LINES * lineHeight.title * useFontScale();
  return (
    <SheetModal {...sheet} title={title} ownTitle locked={busy}>
      {(close) => (
        <>
          <Heading
            style={styles.title}
            fit={{ lines: TITLE_LINES, height: titleHeight }}
            slotStyle={[styles.titleSlot, { height: titleHeight }]}
          >
            {title}
          </Heading>
          <SignInPerks />
          <LoginFooter label={t('softAsk.signin.later')} onNotNow={close} onBusyChange={setBusy} />
        </>
      )}
    </SheetModal>
  );
}

const styles = StyleSheet.create({
  titleSlot: { justifyContent: 'center', marginBottom: sheets.titleGap },
  title: { ...type.title, color: colors.text },
});
