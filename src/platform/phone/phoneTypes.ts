/** `window.phone`: controls the simulated phone in a browser, for developers and tests. */
export type Phone = {
  /** The phone's name from `?phone=name`; empty for the default phone. */
  readonly name: string;
  location: {
    /** Moves the player. */
    set(fix: PhoneFix): void;
    current(): PhoneFix | null;
    /** Sets the player's choice, or returns it when called without one. */
    permission(answer?: LocationAnswer): LocationAnswer;
    /** Turns location services on or off, or returns the current setting. */
    services(on?: boolean): boolean;
    /** False: there is no GPS signal, as deep indoors. */
    signal(reaches?: boolean): boolean;
    /** True: positions drift and jump, as between high buildings. */
    drifts(on?: boolean): boolean;
  };
  notifications: {
    permission(answer?: PhonePermission): PhonePermission;
    readonly shown: readonly ShownNotification[];
    /** The player presses a notification with this data. */
    tap(data: Record<string, unknown>): void;
    /** Delivers a push notification from the game server. */
    receive(push: PhonePush): void;
  };
  /** Sets how the secure store fails, or returns the current state. */
  secureStore(state?: SecureStoreState): SecureStoreState;
  /** The app's calls to native modules, newest last. */
  readonly sounds: readonly PlayedSound[];
  readonly haptics: readonly PlayedHaptic[];
  readonly shared: readonly SharedItem[];
  readonly opened: readonly OpenedAddress[];
  readonly alerts: readonly ShownAlert[];
  /** Texts that the app announced to screen readers. */
  readonly spoken: readonly SpokenText[];
  /** Presses the hardware back button; Escape does the same. */
  back(): void;
  /** Sends the app to the background or brings it back. */
  activity(state: 'active' | 'background'): void;
  /** Changes the given settings and returns all of them. */
  settings(changes?: Partial<PhoneSettings>): PhoneSettings;
  /** Called after any of the above has changed. Returns the unsubscribe function. */
  subscribe(listener: () => void): () => void;
};

/**
 * The phone's state before the app starts. Tests set `window.phoneStart` in an init script; it
 * overrides the stored state.
 */
export type PhoneStart = {
  location?: {
    fix?: PhoneFix;
    permission?: LocationAnswer;
    services?: boolean;
    signal?: boolean;
    drifts?: boolean;
  };
  /** `pressed`: data of the notification whose press started the app. */
  notifications?: { permission?: PhonePermission; pressed?: Record<string, unknown> };
  settings?: Partial<PhoneSettings>;
  secureStore?: SecureStoreState;
  /** The install referrer, for example "invite=ABC123", or the link itself. */
  installReferrer?: string;
};

export type PhoneFix = {
  lat: number;
  lng: number;
  accuracyM?: number;
  headingDeg?: number;
  mocked?: boolean;
};

/**
 * "prompt": never asked. "denied": refused, the app can ask again. "blocked": only the system
 * settings can change it.
 */
export type PhonePermission = 'granted' | 'denied' | 'blocked' | 'prompt';

/** "approximate": the app receives only the player's area. */
export type LocationAnswer = PhonePermission | 'approximate';

/** "shut": reading and writing fail. "full": only writing fails. */
export type SecureStoreState = 'works' | 'shut' | 'full';

export type PhoneInsets = { top: number; right: number; bottom: number; left: number };

export type PhoneSettings = {
  reduceMotion: boolean;
  fontScale: number;
  /** BCP 47 tag of the system language. The app reads it when it starts. */
  language: string;
  screenReader: boolean;
  /**
   * Android's "time to take action" setting: the minimum time that messages with buttons stay
   * visible.
   */
  timeToActMs: number;
  online: boolean;
  /**
   * Height of the simulated keyboard that covers the app during text input; 0 for a hardware
   * keyboard.
   */
  keyboardPx: number;
  /** Space that the system bars take from the screen's edges, in layout pixels. */
  insets: PhoneInsets;
};

export type PhonePush = { title: string; body: string; data: Record<string, unknown> };

export type ShownNotification = {
  at: number;
  title: string;
  body: string;
  channel: string | null;
  data: Record<string, unknown>;
};
export type PlayedSound = { at: number; name: string; volume: number; loop: boolean };
export type PlayedHaptic = { at: number; kind: string };
export type SharedItem = { at: number; text: string | null; file: string | null };
export type OpenedAddress = { at: number; url: string };
export type SpokenText = { at: number; text: string };
export type ShownAlert = {
  at: number;
  kind: 'alert' | 'toast' | 'permission';
  title: string;
  message: string;
};
