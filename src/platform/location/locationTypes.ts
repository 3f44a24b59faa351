export type LocationPermission = {
  /** "approximate": the player lets the app know the area, some kilometres wide, and no more. */
  status: 'granted' | 'approximate' | 'denied' | 'undetermined';
  /** False when only the system settings can still change the answer. */
  canAskAgain: boolean;
};

export type DevicePosition = {
  lat: number;
  lng: number;
  /** Horizontal accuracy; null when the phone gives none. */
  accuracyM: number | null;
  /** Direction of travel, clockwise from north; null when the phone gives none. */
  headingDeg: number | null;
  /** The position comes from a mock location provider. */
  mocked: boolean;
};

/** Every call may reject. */
export type Location = {
  getPermission(): Promise<LocationPermission>;
  /** Asks the player, when the phone still allows asking. */
  requestPermission(): Promise<LocationPermission>;
  servicesEnabled(): Promise<boolean>;
  /** The system's own way to turn location on, whatever the player does there. Rejects without one. */
  enableServices(): Promise<void>;
  /**
   * Called when the permission or the services may have been switched while the app stayed open.
   * Returns the function that ends the subscription.
   */
  watchSwitches(listener: () => void): () => void;
  /** The position that the phone remembers, or null when it is too old or too coarse. */
  lastKnown(limits: {
    maxAgeMs: number;
    requiredAccuracyM?: number;
  }): Promise<DevicePosition | null>;
  /** A fresh position, as exact as the phone can tell; or `roughly`, to within a block, which is quick indoors. */
  current(how?: 'roughly'): Promise<DevicePosition>;
  /** Resolves, once the watch runs, to the function that ends it. A watch may stay silent. */
  watch(
    options: { distanceM: number; timeMs: number },
    listener: (position: DevicePosition) => void,
  ): Promise<() => void>;
};
