import { useEffect } from 'react';
import { AppUpdateChecker } from '@/update/AppUpdateChecker';
import { useAppUpdate } from '@/update/appUpdateStore';
import { ShowcasePage } from '../ShowcasePage';

/** The banner that tells how far a newer version is. */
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
