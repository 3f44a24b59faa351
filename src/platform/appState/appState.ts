import { AppState } from 'react-native';

export type AppActivity = 'active' | 'background' | 'inactive';

export type AppStateFacility = {
  isActive(): boolean;
  /** Returns the unsubscribe function. */
  subscribe(listener: (state: AppActivity) => void): () => void;
};

const activityOf = (state: string | null | undefined): AppActivity =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState: AppStateFacility = {
  isActive: () => activityOf(AppState.currentState) === 'active',
  subscribe: (listener) => {
    const subscription = AppState.addEventListener('change', (state) =>
      listener(activityOf(state)),
    );
    return () => subscription.remove();
  },
};
