import { createPhoneStore } from '@/foundation/phoneStore';

export type AppUpdateState = {
  phase: 'idle' | 'downloading' | 'verifying';
  /** An integer from 0 to 100. */
  percent: number;
};

export const useAppUpdate = createPhoneStore<AppUpdateState>(() => ({ phase: 'idle', percent: 0 }));
