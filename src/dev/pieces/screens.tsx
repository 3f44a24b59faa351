import { type ReactElement, type ReactNode, useEffect } from 'react';
import { clearSoftAsks, useSoftAskStore } from '@/asks/softAskStore';
import { CollectionScreen } from '@/collection/CollectionScreen';
import { ErrorFallback } from '@/foundation/ui/ErrorFallback';
import { Screen } from '@/foundation/ui/Screen';
import { Status } from '@/foundation/ui/Status';
import { NotifAskScreen } from '@/guidance/NotifAskScreen';
import { logActivity } from '@/journal/activityLogActions';
import { useActivityLogStore } from '@/journal/activityLogStore';
import { DataSourcesScreen } from '@/profile/DataSourcesScreen';
import { ProfileScreen } from '@/profile/ProfileScreen';
import { useSession } from '@/session/sessionStore';
import { SaveAlbumSheet } from '@/signIn/SaveAlbumSheet';
import { SignInScreen } from '@/signIn/SignInScreen';
import { SignInSheetHost } from '@/signIn/SignInSheetHost';
import { openSignInSheet, useSignInSheet } from '@/signIn/signInSheetStore';
import { Case } from '../Case';
import { networkFailure } from '../cases/answers';

function Journal() {
  useEffect(() => {
    logActivity('activityLog.welcome');
    useActivityLogStore.getState().setPanelOpen(true);
    return () => useActivityLogStore.getState().setPanelOpen(false);
  }, []);
  return <ProfileScreen />;
}

function SignInSheet() {
  useEffect(() => {
    openSignInSheet('showcase');
    return () => useSignInSheet.setState({ source: null });
  }, []);
  return <SignInSheetHost />;
}

/** The sign-in screen when the secure store fails. */
function SignInKeptOut({ by }: { by: 'reading' | 'storing' }) {
  useEffect(() => {
    useSession.getState().failStart(by);
    return () => useSession.getState().setGuestStart('idle');
  }, [by]);
  return <SignInScreen />;
}

const callAsk = { kind: 'notifications', trigger: null } as const;

/** This screen renders only while its prompt is due. */
function NotifAsk() {
  const isDue = useSoftAskStore((asks) => asks.current === callAsk);
  useEffect(() => {
    useSoftAskStore.setState({ current: callAsk });
    return clearSoftAsks;
  }, []);
  return isDue && <NotifAskScreen />;
}

const offline = (screen: ReactNode) => (
  <Case player="guest" answers={{ 'GET /v1/me': networkFailure }}>
    {screen}
  </Case>
);

/** Whole screens for a guest who is offline. */
export const screens: Record<string, ReactElement> = {
  profile: offline(<ProfileScreen />),
  journal: offline(<Journal />),
  album: offline(<CollectionScreen />),
  dataSources: offline(<DataSourcesScreen />),
  signIn: offline(<SignInScreen />),
  signInUnread: offline(<SignInKeptOut by="reading" />),
  signInUnstored: offline(<SignInKeptOut by="storing" />),
  signInSheet: offline(<SignInSheet />),
  notifAsk: offline(<NotifAsk />),
  saveAlbum: offline(
    <SaveAlbumSheet title="Save your album" visible logName="save-album" onDismiss={() => {}} />,
  ),
  subScreen: offline(
    <Screen title="Opened from another">
      <Status kind="failed" text="It could not be read." onRetry={() => {}} />
    </Screen>,
  ),
  fault: offline(
    <Screen>
      <ErrorFallback onRetry={() => {}} onLeave={() => {}} />
    </Screen>,
  ),
};
