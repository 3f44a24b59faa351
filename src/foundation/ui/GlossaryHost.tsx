import { useFocusEffect } from 'expo-router';
import { useCallback, useId } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGlossary } from '@/foundation/glossaryStore';
import { fontScaleCap, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { BottomSheetShell } from './BottomSheetShell';
import { Heading } from './Heading';
import { Text } from './Text';
import { useDismissOnNavigate } from './useDismissOnNavigate';

type GlossaryHostProps = {
  /** Space to leave free below the sheet. By default the bottom safe area. */
  bottomInset?: number;
};

/** Shows the open glossary term in the screen or modal that mounts it. */
export function GlossaryHost({ bottomInset }: GlossaryHostProps) {
  const { t } = useTranslation();
  const safeArea = useSafeAreaInsets();
  const termKey = useGlossary((state) => state.termKey);
  const close = useGlossary((state) => state.close);
  const inFront = useIsInFront();
  useDismissOnNavigate(termKey !== null && inFront, close);
  if (termKey === null || !inFront) return null;

  const texts = `glossary.${termKey}` as const;
  const term = t(`${texts}.term`);
  const example = t(`${texts}.example`, { defaultValue: '' });
  return (
    <BottomSheetShell
      title={term}
      ownTitle
      onClose={close}
      bottomInset={bottomInset ?? safeArea.bottom}
      hardwareBackCloses
      logName="glossary"
      containerStyle={styles.sheet}
    >
      <View style={styles.content}>
        <Heading style={styles.term}>{term}</Heading>
        <Text style={styles.body} maxFontScale={fontScaleCap.reading}>
          {t(`${texts}.body`)}
        </Text>
        {example !== '' && (
          <Text style={styles.example} maxFontScale={fontScaleCap.reading}>
            {example}
          </Text>
        )}
      </View>
    </BottomSheetShell>
  );
}

/** Modals have a `GlossaryHost` of their own. Only the topmost visible one shows the sheet. */
function useIsInFront(): boolean {
  const host = useId();
  useFocusEffect(
    useCallback(() => {
      const { enterHost, leaveHost } = useGlossary.getState();
      enterHost(host);
      return () => leaveHost(host);
    }, [host]),
  );
  return useGlossary((state) => state.hosts.at(-1) === host);
}

const styles = StyleSheet.create({
  // The shadow separates it from a sheet behind it, which has the same colour.
  sheet: {
    borderTopLeftRadius: radius.lg,
    borderTopRightRadius: radius.lg,
    boxShadow: depth.sheet,
  },
  content: { gap: space.sm, paddingBottom: space.lg },
  term: { ...type.micro, color: colors.textMuted },
  body: { ...type.body, color: colors.textBody },
  example: { ...type.readoutSm, color: colors.textMuted, marginTop: space.xs },
});
