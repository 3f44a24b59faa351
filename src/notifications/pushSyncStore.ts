import { createPhoneStore } from '@/foundation/phoneStore';

type PushSyncSignalState = {
  /** Each change of this number starts the push registration. */
  revision: number;
  requestPushSync: () => void;
};

export const usePushSyncSignal = createPhoneStore<PushSyncSignalState>()((set) => ({
  revision: 0,
  requestPushSync: () => set(({ revision }) => ({ revision: revision + 1 })),
}));
