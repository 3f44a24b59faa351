import { router } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mapDockLayout } from '@/foundation/tokens/dock';
import { colors, type } from '@/foundation/tokens/palette';
import { OnboardingFlow } from '@/guidance/OnboardingFlow';
import { readOnboardingIntroSeen } from '@/guidance/onboardingIntro';
import { SignInScreen } from '@/session/SignInScreen';
import { useSession } from '@/session/sessionStore';
import { ModeTabBar } from './ModeTabBar';
import { tabIcons } from './tabIcons';

type Gate = 'checking' | 'show' | 'done';

/** The three tabs, behind the session, the sign-in and the first-run introduction. */
export function TabsLayout() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const hydrated = useSession((session) => session.sessionHydrated);
  const signedIn = useSession((session) => session.accessToken !== null);
  const [gate, setGate] = useOnboardingGate(hydrated && signedIn);
  useLeaveWithPlayer(signedIn);

  if (!hydrated || (signedIn && gate === 'checking')) {
    return (
      <View style={styles.waiting}>
        <Text style={styles.waitingLine}>{t('auth.hydrating')}</Text>
      </View>
    );
  }
  if (!signedIn) return <SignInScreen />;
  if (gate === 'show') return <OnboardingFlow onDone={() => setGate('done')} />;

  // The other tabs end above the floating bar; only the map runs on beneath it.
  const plainScene = {
    sceneStyle: {
      paddingBottom: mapDockLayout(insets.bottom).sceneBottom,
      backgroundColor: colors.bg,
    },
  };
  return (
    <Tabs
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colors.bg } }}
      tabBar={(props) => <ModeTabBar {...props} />}
    >
      <Tabs.Screen name="index" options={{ title: t('tabs.map'), tabBarIcon: tabIcons.map }} />
      <Tabs.Screen
        name="collection"
        options={{ title: t('tabs.collection'), tabBarIcon: tabIcons.albums, ...plainScene }}
      />
      <Tabs.Screen
        name="profile"
        options={{ title: t('tabs.profile'), tabBarIcon: tabIcons.person, ...plainScene }}
      />
    </Tabs>
  );
}

/** What lies over the tabs when a session ends is about the player who has gone. */
function useLeaveWithPlayer(signedIn: boolean): void {
  const wasSignedIn = useRef(signedIn);
  useEffect(() => {
    if (wasSignedIn.current && !signedIn && router.canDismiss()) router.dismissAll();
    wasSignedIn.current = signedIn;
  }, [signedIn]);
}

/** Once the introduction is done it stays done for the run, also for tabs that are opened anew. */
let introductionDone = false;

/** Whether the introduction is still to be shown. */
function useOnboardingGate(ready: boolean) {
  const [gate, setGate] = useState<Gate>(introductionDone ? 'done' : 'checking');
  useEffect(() => {
    introductionDone ||= gate === 'done';
    if (!ready || gate !== 'checking') return;
    let current = true;
    readOnboardingIntroSeen().then((seen) => {
      if (current) setGate(seen ? 'done' : 'show');
    });
    return () => {
      current = false;
    };
  }, [ready, gate]);
  return [gate, setGate] as const;
}

const styles = StyleSheet.create({
  waiting: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.bg,
  },
  waitingLine: { ...type.micro, color: colors.textDim },
});
