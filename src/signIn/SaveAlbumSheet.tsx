import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { fit } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { authScreen, sheets } from '@/tokens/screens';
import { LoginFooter } from './LoginFooter';
import { SignInPerks } from './SignInPerks';

type SaveAlbumSheetProps = {
  title: string;
  visible: boolean;
  /** The player closed the sheet without signing in. */
  onDismiss: () => void;
  logName: string;
};

const TITLE_LINES = 2;

/** Invites a guest to sign in. While a sign-in runs, nothing closes it. */
export function SaveAlbumSheet({ title, ...sheet }: SaveAlbumSheetProps) {
  const { t } = useTranslation();
  const [busy, setBusy] = useState(false);
  const titleHeight = TITLE_LINES * lineHeight.title * useFontScale(authScreen.maxFontScale);
  return (
    <SheetModal {...sheet} locked={busy}>
      {(close) => (
        <>
          <View
            role="heading"
            aria-label={title}
            style={[styles.titleSlot, { height: titleHeight }]}
          >
            <FitWrapText
              style={styles.title}
              lines={TITLE_LINES}
              height={titleHeight}
              minScale={fit.minScale.text}
              maxFontScale={authScreen.maxFontScale}
            >
              {title}
            </FitWrapText>
          </View>
          <SignInPerks maxFontScale={authScreen.maxFontScale} />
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
