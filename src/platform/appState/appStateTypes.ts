export type AppActivity = 'active' | 'background' | 'inactive';

export type AppStateFacility = {
  isActive(): boolean;
  /** Returns the unsubscribe function. */
  subscribe(listener: (state: AppActivity) => void): () => void;
};
