import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { colors, lineHeight, type } from '@/foundation/tokens/palette';
import { authScreen, sheets } from '@/foundation/tokens/screens';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { LoginFooter } from './LoginFooter';
import { SignInPerks } from './SignInPerks';

type SaveAlbumSheetProps = {
  title: string;
  visible: boolean;
  /** The player closed the sheet without signing in. */
  onDismiss: () => void;
  logName: string;
};

/** Invites a guest to sign in. While a sign-in runs, nothing closes it. */
export function SaveAlbumSheet({ title, ...sheet }: SaveAlbumSheetProps) {
  const { t } = useTranslation();
  const [busy, setBusy] = useState(false);
  const fontScale = Math.min(useWindowDimensions().fontScale, authScreen.maxFontScale);
  return (
    <SheetModal {...sheet} locked={busy}>
      {(close) => (
        <>
          <View style={[styles.titleSlot, { height: 2 * lineHeight.title * fontScale }]}>
            <Text
              role="heading"
              style={styles.title}
              numberOfLines={2}
              maxFontSizeMultiplier={authScreen.maxFontScale}
            >
              {title}
            </Text>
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
