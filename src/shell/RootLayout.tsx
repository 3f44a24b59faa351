import { DarkTheme, Stack, ThemeProvider } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { QueryProvider } from '@/api/QueryProvider';
import { colors } from '@/foundation/tokens/palette';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { useFontsReady } from '@/platform/fonts/fonts';
import { LoginWallHost } from '@/session/LoginWallHost';
import { SessionHydrator } from '@/session/SessionHydrator';
import { SignInFollowUpHost } from '@/session/SignInFollowUpHost';
import { SignInSheetHost } from '@/session/SignInSheetHost';
import { ActivityLogHydrator } from '@/walks/ActivityLogHydrator';
import { boot } from './boot';
import { ExitBackGuard } from './ExitBackGuard';
import { HomeHoldGate } from './HomeHoldGate';
import { WalkSummaryWatcher } from './WalkSummaryWatcher';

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

/**
 * Providers, then the invisible hosts that act at the start, then the screens, then what lies over
 * every screen. Toasts lie above the stack, so that one raised on a pushed screen is seen there.
 */
export function RootLayout() {
  const fontsReady = useFontsReady();
  return (
    <SafeAreaProvider>
      <QueryProvider>
        <ExitBackGuard />
        <SessionHydrator />
        <ActivityLogHydrator />
        <WalkSummaryWatcher />
        <StatusBar style="light" />
        {fontsReady && (
          <ThemeProvider value={theme}>
            <Stack screenOptions={screenOptions}>
              <Stack.Screen name="(tabs)" />
              {leadingRoutes.map((name) => (
                <Stack.Screen key={name} name={name} options={unseen} />
              ))}
            </Stack>
          </ThemeProvider>
        )}
        <HomeHoldGate />
        <LoginWallHost />
        <SignInSheetHost />
        <SignInFollowUpHost />
        <ToastHost />
      </QueryProvider>
    </SafeAreaProvider>
  );
}
