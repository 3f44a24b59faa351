import { router } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { useTranslation } from 'react-i18next';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { passOnboardingGate, useOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { mapDockLayout } from '@/tokens/dock';
import { colors } from '@/tokens/palette';
import { Later } from './Later';
import { ModeTabBar } from './ModeTabBar';
import { tabIcons } from './tabIcons';
import { WaitingLine } from './WaitingLine';

/** The three tabs, behind the sign-in and the first-run introduction. */
export function TabsLayout() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const signedIn = useSession((session) => session.accessToken !== null);
  const gate = useOnboardingGate((onboarding) => onboarding.gate);

  if (!signedIn) return <Later part="signIn" />;
  if (gate === 'checking') return <WaitingLine />;
  if (gate === 'show') return <Later part="introduction" onLeave={passOnboardingGate} />;

  // The other tabs end above the floating bar; only the map runs on beneath it.
  const plainScene = {
    sceneStyle: {
      paddingBottom: mapDockLayout(insets.bottom).sceneBottom,
      backgroundColor: colors.bg,
    },
  };
  return (
    <Tabs
      // A phone would tear the map's surface down with every change of tab, and build it anew.
      detachInactiveScreens={false}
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

// What lies over the tabs is about the player who has gone, and may send something by itself. An effect could be
// late: beneath another screen the tabs are rendered when there is time.
onPlayerChange(() => {
  if (!useSession.getState().accessToken && router.canDismiss()) router.dismissAll();
});
