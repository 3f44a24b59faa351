import { router, useIsFocused } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { type ComponentProps, useReducer } from 'react';
import { useTranslation } from 'react-i18next';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { InnerScreen, ScreenContext } from 'react-native-screens';
import { ModalCount, TabsInFront } from '@/foundation/ui/modalCount';
import { passOnboardingGate, useOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { onPlayerChange, useSession, useSignedIn } from '@/session/sessionStore';
import { mapDockLayout } from '@/tokens/dock';
import { colors } from '@/tokens/palette';
import { LazyPart } from './LazyPart';
import { ModeTabBar } from './ModeTabBar';
import { tabIcons } from './tabIcons';
import { WaitingLine } from './WaitingLine';

/** The three tabs. Shows the sign-in screen or the introduction first, if needed. */
export function TabsLayout() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const signedIn = useSignedIn();
  const gate = useOnboardingGate((onboarding) => onboarding.gate);

  if (!signedIn) return <LazyPart part="signIn" />;
  if (gate === 'checking') return <WaitingLine />;
  if (gate === 'show') return <LazyPart part="introduction" onLeave={passOnboardingGate} />;

  // The other tabs end above the floating bar; only the map continues below it.
  const plainScene = {
    sceneStyle: {
      paddingBottom: mapDockLayout(insets.bottom).sceneBottom,
      backgroundColor: colors.bg,
    },
  };
  return (
    <ScreenContext value={TabScene as typeof InnerScreen}>
      <Tabs
        // Otherwise Android would destroy and recreate the map's surface with every change of tab.
        detachInactiveScreens={false}
        screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colors.bg } }}
        tabBar={(props) => <ModeTabBar {...props} />}
      >
        {/* By the length of their names, as Expo Router sorts them: in another order, it would render
            the tabs twice at the start. `ModeTabBar` has the order for the player. */}
        <Tabs.Screen name="index" options={{ title: t('tabs.map'), tabBarIcon: tabIcons.map }} />
        <Tabs.Screen
          name="profile"
          options={{ title: t('tabs.profile'), tabBarIcon: tabIcons.person, ...plainScene }}
        />
        <Tabs.Screen
          name="collection"
          options={{ title: t('tabs.collection'), tabBarIcon: tabIcons.albums, ...plainScene }}
        />
      </Tabs>
    </ScreenContext>
  );
}

/**
 * The native view of a tab. By default, the visible tab has a higher `zIndex`. React Native would
 * remove and re-add the map to reorder the tabs, which recreates its surface too.
 *
 * React Native lays out nothing in a hidden tab (`display: none`). A modal that opens there, for
 * example with a late response, would be empty but receive all touches. Until it closes, the tab is
 * transparent instead.
 */
function TabScene({ style, activityState, ...props }: ComponentProps<typeof InnerScreen>) {
  const [modals, countModal] = useReducer((open: number, by: 1 | -1) => open + by, 0);
  return (
    <ModalCount value={countModal}>
      <TabsInFront value={useIsFocused()}>
        <InnerScreen
          {...props}
          activityState={modals > 0 ? 2 : activityState}
          style={[style, { zIndex: 0, opacity: activityState === 0 ? 0 : 1 }]}
        />
      </TabsInFront>
    </ModalCount>
  );
}

// Closes all screens above the tabs at sign-out: they show the previous player's data, and may send
// requests. An effect could run too late, because React renders covered tabs with low priority.
onPlayerChange(() => {
  if (!useSession.getState().accessToken && router.canDismiss()) router.dismissAll();
});
