import { DarkTheme, Stack, ThemeProvider } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { QueryProvider } from '@/api/QueryProvider';
import { Boundary } from '@/foundation/ui/Boundary';
import { FontScaleProvider } from '@/foundation/ui/FontScaleProvider';
import { useFontsReady } from '@/platform/fonts/fonts';
import { useSession } from '@/session/sessionStore';
import { SessionHydrator } from '@/signIn/SessionHydrator';
import { colors } from '@/tokens/palette';
import { boot } from './bootActions';
import { ExitBackGuard } from './ExitBackGuard';
import { Later } from './Later';
import { WaitingLine } from './WaitingLine';

boot();

/** What Android shows behind a screen that is on its way in or out. */
const theme = { ...DarkTheme, colors: { ...DarkTheme.colors, background: colors.bg } };

const screenOptions = {
  headerShown: false,
  headerStyle: { backgroundColor: colors.bg },
  headerTintColor: colors.text,
  contentStyle: { backgroundColor: colors.bg },
};

/** For routes that only lead on to a tab: nothing of them is seen over the screen that they leave. */
const unseen = {
  animation: 'none',
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
} as const;
const leadingRoutes = ['i/[code]', 'g/[code]', 'badges', 'auth', 'oauthredirect', '+not-found'];
/** In a developers' build they show states of the game. For players they lead to the map. */
const developerRoutes = [
  'dev-find',
  'dev-badges',
  'dev-starter-kit',
  'dev-onboarding',
  'dev-drum',
  'dev-study',
  'share-preview',
];

/** Boxes appear where the player is, and are left by their own keys. */
const boxScreen = { animation: 'fade', gestureEnabled: false } as const;
const boxRoutes = ['gift/[code]', 'gift/in/[id]', 'trade-box/[id]', 'invite-gift'];

/**
 * Providers, then what acts at the start, then the screens, and over them whatever can show on every
 * screen. The screens wait until it is known who plays, and are then drawn in one go.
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
                <Boundary
                  fallback={(again) => <Later part="fault" onRetry={again} wayOut={null} />}
                >
                  <Stack screenOptions={screenOptions}>
                    <Stack.Screen name="(tabs)" />
                    {[...leadingRoutes, ...developerRoutes].map((name) => (
                      <Stack.Screen key={name} name={name} options={unseen} />
                    ))}
                    {boxRoutes.map((name) => (
                      <Stack.Screen key={name} name={name} options={boxScreen} />
                    ))}
                  </Stack>
                </Boundary>
              </ThemeProvider>
              <Later placeless part="hosts" />
            </>
          ) : (
            <WaitingLine />
          )}
        </QueryProvider>
      </FontScaleProvider>
    </SafeAreaProvider>
  );
}
