import { type Href, useRouter } from 'expo-router';
import { type ReactNode, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { monotonicNow } from '@/platform/clock/clock';
import { screenBar, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { ScreenTitle } from './FocusScope';
import { GlossaryHost } from './GlossaryHost';
import { Heading } from './Heading';
import { IconButton } from './IconButton';
import { OverlayHost } from './ScreenOverlay';

type ScreenProps = {
  /** Adds a header with this title and a back button. */
  title?: string;
  /**
   * Space to leave free below the glossary sheet, for example for a tab bar. By default the safe
   * area.
   */
  sheetInset?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The frame of every screen: background, header, glossary and overlays. */
export function Screen({ title, sheetInset, style, children }: ScreenProps) {
  const { top } = useSafeAreaInsets();
  const back = useWayBack();
  return (
    <View style={[styles.screen, style]}>
      <OverlayHost>
        {title !== undefined && <SubScreenHeader title={title} safeTop={top} onBack={back} />}
        {children}
        <GlossaryHost bottomInset={sheetInset} />
      </OverlayHost>
    </View>
  );
}

/** Longer than a busy phone needs to close a screen. */
const closesMs = 1000;

/** Goes back, or to `parent` if a link opened this screen and there is no previous one. */
export function useWayBack(parent: Href = '/') {
  const router = useRouter();
  const leftAt = useRef(Number.NEGATIVE_INFINITY);
  return () => {
    // The second press of a double tap would also close the screen below.
    if (monotonicNow() - leftAt.current < closesMs) return;
    leftAt.current = monotonicNow();
    if (router.canGoBack()) router.back();
    else router.replace(parent);
  };
}

type SubScreenHeaderProps = { title: string; safeTop: number; onBack: () => void };

/** The top bar of a screen with a back button. */
function SubScreenHeader({ title, safeTop, onBack }: SubScreenHeaderProps) {
  const { t } = useTranslation();
  return (
    <View style={[styles.bar, { paddingTop: safeTop + screenBar.top }]}>
      <View style={styles.row}>
        <IconButton icon="arrow-back" label={t('common.back')} onPress={onBack} />
        <ScreenTitle>
          <Heading
            style={styles.titleText}
            maxFontScale={1}
            fit={{ lines: 1 }}
            slotStyle={styles.title}
          >
            {title}
          </Heading>
        </ScreenTitle>
      </View>
    </View>
  );
}

const { height, bottomGap } = screenBar;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  bar: {
    backgroundColor: colors.bg,
    paddingHorizontal: screenGutter,
    paddingBottom: bottomGap,
  },
  row: { flexDirection: 'row', alignItems: 'center', height, gap: space.md },
  title: { flex: 1 },
  titleText: { ...type.title, color: colors.text },
});
