import { useEffect } from 'react';
import { AppUpdateChecker } from '@/update/AppUpdateChecker';
import { useAppUpdate } from '@/update/appUpdateStore';
import { ShowcasePage } from '../ShowcasePage';

/** The banner with the progress of an app update. */
export function AppUpdateCase({ phase: named }: { phase: string | undefined }) {
  const phase = named === 'verifying' ? named : 'downloading';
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
