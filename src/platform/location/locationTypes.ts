export type LocationPermission = {
  /** "approximate": the app only receives the player's area, some kilometres wide. */
  status: 'granted' | 'approximate' | 'denied' | 'undetermined';
  /** False if the player can change this only in the system settings. */
  canAskAgain: boolean;
};

export type DevicePosition = {
  lat: number;
  lng: number;
  /** Horizontal accuracy; null if unknown. */
  accuracyM: number | null;
  /** Direction of travel, clockwise from north; null if unknown. */
  headingDeg: number | null;
  /** The position comes from a mock location provider. */
  mocked: boolean;
};

/** Every call may reject. */
export type Location = {
  getPermission(): Promise<LocationPermission>;
  /** Shows the system's permission dialog, if Android still allows it. */
  requestPermission(): Promise<LocationPermission>;
  servicesEnabled(): Promise<boolean>;
  /**
   * Shows the system's dialog for turning location on. Resolves whatever the player chooses, and
   * rejects if there is no such dialog.
   */
  enableServices(): Promise<void>;
  /**
   * Called when the permission or the location switch may have changed while the app was open.
   * Returns the unsubscribe function.
   */
  watchSwitches(listener: () => void): () => void;
  /** The system's cached position, or null if it is too old or too inaccurate. */
  lastKnown(limits: {
    maxAgeMs: number;
    requiredAccuracyM?: number;
  }): Promise<DevicePosition | null>;
  /**
   * Requests a fresh position with the best accuracy. "roughly" is accurate to a city block, and
   * faster indoors.
   */
  current(how?: 'roughly'): Promise<DevicePosition>;
  /**
   * Resolves to the function that stops the watch, once it has started. The watch may never report
   * a position.
   */
  watch(
    options: { distanceM: number; timeMs: number },
    listener: (position: DevicePosition) => void,
  ): Promise<() => void>;
};
