import { AppState } from 'react-native';
import type { AppActivity, AppStateFacility } from './appStateTypes';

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
