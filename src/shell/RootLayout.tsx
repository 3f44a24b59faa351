import { DarkTheme, router, Stack, ThemeProvider } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { QueryProvider } from '@/api/QueryProvider';
import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { FontScaleProvider } from '@/foundation/ui/FontScaleProvider';
import { i18n } from '@/i18n/i18n';
import { backKey } from '@/platform/backKey/backKey';
import { monotonicNow } from '@/platform/clock/clock';
import { useFontsReady } from '@/platform/fonts/fonts';
import { systemToast } from '@/platform/systemToast/systemToast';
import { useSession } from '@/session/sessionStore';
import { SessionHydrator } from '@/signIn/SessionHydrator';
import { colors } from '@/tokens/palette';
import { boot } from './bootActions';
import { LazyPart } from './LazyPart';
import { WaitingLine } from './WaitingLine';

boot();

/** The background that Android shows during screen transitions. */
const theme = { ...DarkTheme, colors: { ...DarkTheme.colors, background: colors.bg } };

const allScreens = {
  headerShown: false,
  headerStyle: { backgroundColor: colors.bg },
  headerTintColor: colors.text,
  contentStyle: { backgroundColor: colors.bg },
};

/** For routes that only redirect to a tab: they stay invisible above the previous screen. */
const unseen = {
  animation: 'none',
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
} as const;
const leadingRoutes = ['i/[code]', 'g/[code]', 'badges', 'auth', 'oauthredirect', '+not-found'];
/** Show states of the game in a development build. In production they redirect to the map. */
const developerRoutes = [
  'dev-find',
  'dev-badges',
  'dev-starter-kit',
  'dev-onboarding',
  'dev-drum',
  'dev-study',
  'share-preview',
];
const unseenRoutes = [...leadingRoutes, ...developerRoutes];

/** Boxes fade in over the current screen. */
const boxScreen = { animation: 'fade', gestureEnabled: false } as const;
const boxRoutes = ['gift/[code]', 'gift/in/[id]', 'trade-box/[id]', 'invite-gift'];

/**
 * A function instead of `Stack.Screen` elements: unless these are in the order in which Expo Router
 * sorts them, it renders the tabs twice at the start.
 */
const screenOptions = ({ route: { name } }: { route: { name: string } }) => ({
  ...allScreens,
  ...(unseenRoutes.includes(name) && unseen),
  ...(boxRoutes.includes(name) && boxScreen),
});

/**
 * Providers, startup tasks, the screens, and the overlays for all screens. The screens are not
 * rendered until the session is decided, to avoid a second full render.
 */
export function RootLayout() {
  const fontsReady = useFontsReady();
  const hydrated = useSession((session) => session.sessionHydrated);
  return (
    <SafeAreaProvider>
      <FontScaleProvider>
        <QueryProvider>
          <ExitBackGuard />
          <SessionHydrator />
          <StatusBar style="light" />
          {fontsReady && hydrated ? (
            <>
              <ThemeProvider value={theme}>
                <ErrorBoundary
                  fallback={(retry) => <LazyPart part="fault" onRetry={retry} wayOut={null} />}
                >
                  <Stack screenOptions={screenOptions} />
                </ErrorBoundary>
              </ThemeProvider>
              <LazyPart noFallback part="hosts" />
            </>
          ) : (
            <WaitingLine />
          )}
        </QueryProvider>
      </FontScaleProvider>
    </SafeAreaProvider>
  );
}

const EXIT_WINDOW_MS = 2000;

/** On the root screen, the app closes only if the back button is pressed twice. */
function ExitBackGuard() {
  useEffect(() => {
    let askedAt = 0;
    // Mounted before all screens, so its back handler is called after theirs.
    return backKey.subscribe(() => {
      if (router.canGoBack() || monotonicNow() - askedAt < EXIT_WINDOW_MS) return false;
      askedAt = monotonicNow();
      systemToast(i18n.t('common.pressBackAgainToExit'));
      return true;
    });
  }, []);
  return null;
}
