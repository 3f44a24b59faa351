import { type ReactNode, useEffect } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { clearSoftAsks, useSoftAskStore } from '@/asks/softAskStore';
import { CollectionScreen } from '@/collection/CollectionScreen';
import { Fault } from '@/foundation/ui/Fault';
import { Screen } from '@/foundation/ui/Screen';
import { Status } from '@/foundation/ui/Status';
import { ToastHost } from '@/foundation/ui/ToastHost';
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
import { useSample } from './samples';

const guest = { accountKind: 'guest', accessToken: null } as const;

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

/** The phone's own store lets nobody in. */
function SignInKeptOut({ by }: { by: 'reading' | 'storing' }) {
  useEffect(() => {
    useSession.getState().failStart(by);
    return () => useSession.getState().setGuestStart('idle');
  }, [by]);
  return <SignInScreen />;
}

const callAsk = { kind: 'notifications', trigger: null } as const;

/** It shows only while its question is due. */
function NotifAsk() {
  const isDue = useSoftAskStore((asks) => asks.current === callAsk);
  useEffect(() => {
    useSoftAskStore.setState({ current: callAsk });
    return clearSoftAsks;
  }, []);
  return isDue && <NotifAskScreen />;
}

const samples: Record<string, () => ReactNode> = {
  profile: () => <ProfileScreen />,
  journal: () => <Journal />,
  album: () => <CollectionScreen />,
  dataSources: () => <DataSourcesScreen />,
  signIn: () => <SignInScreen />,
  signInUnread: () => <SignInKeptOut by="reading" />,
  signInUnstored: () => <SignInKeptOut by="storing" />,
  signInSheet: () => <SignInSheet />,
  notifAsk: () => <NotifAsk />,
  saveAlbum: () => (
    <SaveAlbumSheet title="Save your album" visible logName="save-album" onDismiss={() => {}} />
  ),
  subScreen: () => (
    <Screen title="Opened from another">
      <Status kind="failed" text="It could not be read." onRetry={() => {}} />
    </Screen>
  ),
  fault: () => (
    <Screen>
      <Fault onRetry={() => {}} onLeave={() => {}} />
    </Screen>
  ),
};
const names = Object.keys(samples);

/** Whole screens as a guest sees them who has no connection: `?sample=profile`. */
export function ScreenSheet() {
  const [shown] = useSample(names);
  useEffect(() => useSession.setState(guest), []);
  return (
    <QueryProvider>
      {samples[shown]?.()}
      <ToastHost />
    </QueryProvider>
  );
}
