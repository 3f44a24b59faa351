import { useFocusEffect } from 'expo-router';
import { useCallback, useId } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BottomSheetShell } from '@/foundation/ui/BottomSheetShell';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { useGlossary } from './glossaryStore';

type GlossaryHostProps = {
  /** Kept free under the sheet; by default the screen's bottom safe area. */
  bottomInset?: number;
};

/** Shows the open glossary term over the screen or window that mounts it. */
export function GlossaryHost({ bottomInset }: GlossaryHostProps) {
  const { t, i18n } = useTranslation();
  const safeArea = useSafeAreaInsets();
  const termKey = useGlossary((state) => state.termKey);
  const close = useGlossary((state) => state.close);
  const inFront = useIsInFront();
  if (termKey === null || !inFront) return null;

  const example = `glossary.${termKey}.example`;
  return (
    <View style={styles.layer}>
      <BottomSheetShell
        onClose={close}
        bottomInset={bottomInset ?? safeArea.bottom}
        hardwareBackCloses
        logName="glossary"
        containerStyle={styles.sheet}
      >
        <View style={styles.content}>
          <Text role="heading" style={styles.term}>
            {t(`glossary.${termKey}.term`)}
          </Text>
          <Text style={styles.body}>{t(`glossary.${termKey}.body`)}</Text>
          {i18n.exists(example) && <Text style={styles.example}>{t(example)}</Text>}
        </View>
      </BottomSheetShell>
    </View>
  );
}

/** A window over a screen has a host of its own: only the topmost one in view draws the sheet. */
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
  layer: {
    ...StyleSheet.absoluteFill,
    ...mapOverlayFabStyles.aboveMapFabs,
    pointerEvents: 'box-none',
  },
  // Parts it from the sheet that it may cover, which looks the same.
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
