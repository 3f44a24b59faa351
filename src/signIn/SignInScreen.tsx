import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ERA_ORDER, eras } from '@/cards/eras';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { Heading } from '@/foundation/ui/Heading';
import { fadeTo, jumpTo } from '@/foundation/ui/motion';
import { TapArea } from '@/foundation/ui/TapArea';
import { Text } from '@/foundation/ui/Text';
import { TextButton } from '@/foundation/ui/TextButton';
import { useFontScale } from '@/foundation/ui/useFontScale';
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
  const boot = useBootAnimation();
  const taglineSlot = 2 * lineHeight.subtitle * useFontScale();

  return (
    <TapArea
      style={[
        styles.screen,
        { paddingTop: insets.top, paddingBottom: findBottomInset(insets.bottom) },
      ]}
      onPress={boot.finish}
    >
      <View style={styles.middle}>
        <Animated.View style={[styles.head, { opacity: boot.head }]}>
          <View style={styles.mark} aria-hidden importantForAccessibility="no-hide-descendants">
            <Image source={require('@assets/images/mark.png')} style={styles.markImage} />
          </View>
          <Heading style={styles.name} numberOfLines={1} maxFontScale={authScreen.nameMaxFontScale}>
            {t('auth.gateTitle')}
          </Heading>
          <Text style={[styles.tagline, { height: taglineSlot }]} numberOfLines={2}>
            {t('app.tagline')}
          </Text>
        </Animated.View>
        <View style={styles.strip} aria-hidden importantForAccessibility="no-hide-descendants">
          {ERA_ORDER.map((key, index) => (
            <Animated.View
              key={key}
              style={[
                styles.segment,
                { backgroundColor: eras[key].ink, opacity: boot.segments[index] },
              ]}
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
  return <TextButton label={t('common.retry')} disabled={isTrying} onPress={retryStart} />;
}

/** Reveals the header, and then the eras one after another. A tap shows everything at once. */
function useBootAnimation() {
  const reduceMotion = useReduceMotion();
  const head = useRef(new Animated.Value(0)).current;
  const segments = useRef(ERA_ORDER.map(() => new Animated.Value(0))).current;
  const running = useRef<Animated.CompositeAnimation>(null);

  const finish = useRef(() => {
    running.current?.stop();
    for (const value of [head, ...segments]) jumpTo(value).start();
  }).current;

  const still = useRef(reduceMotion);
  useEffect(() => {
    const fadeIn = (value: Animated.Value) => fadeTo(value, 1, duration.fast);
    running.current = still.current
      ? Animated.parallel([head, ...segments].map(fadeIn))
      : Animated.sequence([fadeIn(head), Animated.stagger(duration.stagger, segments.map(fadeIn))]);
    running.current.start();
    return () => running.current?.stop();
  }, [head, segments]);

  useEffect(() => {
    if (reduceMotion && !still.current) finish();
  }, [reduceMotion, finish]);

  return { head, segments, finish };
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: screenGutter, backgroundColor: colors.bg },
  middle: { flex: 1, justifyContent: 'center' },
  head: { alignItems: 'center' },
  mark: { borderRadius: authScreen.mark / 2, boxShadow: depth.raised },
  markImage: { width: authScreen.mark, height: authScreen.mark },
  name: { ...type.display, color: colors.text, marginTop: authScreen.nameGap },
  tagline: {
    ...type.subtitle,
    color: colors.textMuted,
    textAlign: 'center',
    marginTop: authScreen.taglineGap,
  },
  strip: { flexDirection: 'row', gap: space.xs / 2, marginTop: authScreen.stripGap },
  segment: { flex: 1, height: eraStripHeight, borderRadius: radius.pill },
  notNowSlot: { height: touchMin, marginTop: authScreen.keysGap },
});
