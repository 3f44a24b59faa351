export type AppActivity = 'active' | 'background' | 'inactive';

export type AppStateFacility = {
  isActive(): boolean;
  /** Returns the function that ends the subscription. */
  subscribe(listener: (state: AppActivity) => void): () => void;
};
