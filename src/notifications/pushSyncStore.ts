import { createPhoneStore } from '@/foundation/phoneStore';

type PushSyncSignalState = {
  /** Each change makes the push registration run at once. */
  revision: number;
  requestPushSync: () => void;
};

export const usePushSyncSignal = createPhoneStore<PushSyncSignalState>()((set) => ({
  revision: 0,
  requestPushSync: () => set(({ revision }) => ({ revision: revision + 1 })),
}));
