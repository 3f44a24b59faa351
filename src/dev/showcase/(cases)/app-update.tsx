import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import { AppUpdateChecker } from '@/update/AppUpdateChecker';
import { useAppUpdate } from '@/update/appUpdateStore';
import { ShowcasePage } from '../../ShowcasePage';

type Phase = 'downloading' | 'verifying';

/** The banner that tells how far a newer version is. */
export default function AppUpdateRoute() {
  const { phase = 'downloading' } = useLocalSearchParams<{ phase?: Phase }>();
  useEffect(() => {
    useAppUpdate.setState({ phase, percent: 42 });
    return () => useAppUpdate.setState({ phase: 'idle' });
  }, [phase]);
  return (
    <>
      <ShowcasePage title={phase}>{null}</ShowcasePage>
      <AppUpdateChecker />
    </>
  );
}
