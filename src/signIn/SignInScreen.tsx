import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ERA_ORDER, eras } from '@/cards/eras';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Heading } from '@/foundation/ui/Heading';
import { TapArea } from '@/foundation/ui/TapArea';
import { TextButton } from '@/foundation/ui/TextButton';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { useSession } from '@/session/sessionStore';
import { findBottomInset } from '@/tokens/dock';
import { duration, eraStripHeight, radius, screenGutter, space, touchMin } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { authScreen } from '@/tokens/screens';
import { GoogleSignInControls } from './GoogleSignInControls';
import { retryStart } from './sessionStartActions';
import { startNotes } from './startNotes';

/** Shown instead of the tabs while signed out. */
export function SignInScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const expired = useSession((session) => session.signedOutReason === 'expired');
  const failure = useSession((session) => session.startFailure);
  const note = expired ? 'scan.error.authRequired' : failure && startNotes[failure];
  const { state, staggerMs, finish } = useBootAnimation();
  const taglineSlot = 2 * lineHeight.subtitle * useFontScale();

  return (
    <TapArea
      style={[
        styles.screen,
        { paddingTop: insets.top, paddingBottom: findBottomInset(insets.bottom) },
      ]}
      onPress={finish}
    >
      <View style={styles.middle}>
        <Entrance state={state} inMs={fast} style={styles.head}>
          <View style={styles.mark} aria-hidden>
            <Image source={require('@assets/images/mark.png')} style={styles.markImage} />
          </View>
          <Heading style={styles.name} numberOfLines={1} maxFontScale={authScreen.nameMaxFontScale}>
            {t('auth.gateTitle')}
          </Heading>
          <FitWrapText
            style={styles.tagline}
            lines={2}
            height={taglineSlot}
            slotStyle={[styles.taglineSlot, { height: taglineSlot }]}
          >
            {t('app.tagline')}
          </FitWrapText>
        </Entrance>
        <View style={styles.strip} aria-hidden>
          {ERA_ORDER.map((key, index) => (
            <Entrance
              key={key}
              state={state}
              delayMs={staggerMs && fast + index * staggerMs}
              inMs={fast}
              style={[styles.segment, { backgroundColor: eras[key].ink }]}
            />
          ))}
        </View>
      </View>
      <GoogleSignInControls note={note ? t(note) : null} />
      {/* At the position of "Not now" in the sign-in sheets, so that the sign-in button does not move. */}
      <View style={styles.notNowSlot}>{failure && <TryAgain />}</View>
    </TapArea>
  );
}

/** Retries at once. The app also retries automatically. */
function TryAgain() {
  const { t } = useTranslation();
  const isTrying = useSession((session) => session.guestStart === 'pending');
  return <TextButton label={t('common.retry')} disabled={isTrying} onPress={() => retryStart()} />;
}

const { fast, stagger } = duration;

/**
 * Reveals the header, and then the eras one after another; with reduced motion, all together. A tap
 * shows everything at once.
 */
function useBootAnimation() {
  const reduceMotion = useReduceMotion();
  const [isStill] = useState(reduceMotion);
  const [skipped, setSkipped] = useState(false);
  const state: RevealState = skipped || (reduceMotion && !isStill) ? 'finished' : 'playing';
  return { state, staggerMs: isStill ? 0 : stagger, finish: () => setSkipped(true) };
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: screenGutter, backgroundColor: colors.bg },
  middle: { flex: 1, justifyContent: 'center' },
  head: { alignItems: 'center' },
  mark: { borderRadius: authScreen.mark / 2, boxShadow: depth.raised },
  markImage: { width: authScreen.mark, height: authScreen.mark },
  name: { ...type.display, color: colors.text, marginTop: authScreen.nameGap },
  taglineSlot: { alignSelf: 'stretch', marginTop: authScreen.taglineGap },
  tagline: { ...type.subtitle, color: colors.textMuted, textAlign: 'center' },
  strip: { flexDirection: 'row', gap: space.xs / 2, marginTop: authScreen.stripGap },
  segment: { flex: 1, height: eraStripHeight, borderRadius: radius.pill },
  notNowSlot: { height: touchMin, marginTop: authScreen.keysGap },
});
