/** What `window.phone` offers in a browser: the part of the phone, played by a person or a test. */
export type Phone = {
  /** The name of this phone, from `?phone=name`; empty for the only phone of a browser. */
  readonly name: string;
  location: {
    /** The player now stands here. */
    set(fix: PhoneFix): void;
    current(): PhoneFix | null;
    /** Sets the player's answer, or reads it when called without one. */
    permission(answer?: LocationAnswer): LocationAnswer;
    /** Turns the phone's location services on or off, or reads the switch. */
    services(on?: boolean): boolean;
    /** False: the phone is where nothing tells it its place, such as deep indoors. */
    signal(reaches?: boolean): boolean;
    /** True: what the phone tells drifts and jumps around its place, as between houses. */
    drifts(on?: boolean): boolean;
  };
  notifications: {
    permission(answer?: PhonePermission): PhonePermission;
    readonly shown: readonly ShownNotification[];
    /** The player taps a notification that carries this data. */
    tap(data: Record<string, unknown>): void;
    /** A push of the game server reaches the phone. */
    receive(push: PhonePush): void;
  };
  /** Changes how the secure store works, or tells it when called without a state. */
  secureStore(state?: SecureStoreState): SecureStoreState;
  /** What the app did, newest last. */
  readonly sounds: readonly PlayedSound[];
  readonly haptics: readonly PlayedHaptic[];
  readonly shared: readonly SharedItem[];
  readonly opened: readonly OpenedAddress[];
  readonly alerts: readonly ShownAlert[];
  /** What a screen reader was given to say of itself, without being led there. */
  readonly spoken: readonly SpokenText[];
  /** The hardware back key; Escape does the same. */
  back(): void;
  /** Sends the app to the background or brings it back. */
  activity(state: 'active' | 'background'): void;
  /** Changes the named settings and returns all of them. */
  settings(changes?: Partial<PhoneSettings>): PhoneSettings;
  /** Called after anything above has changed. Returns the function that ends the subscription. */
  subscribe(listener: () => void): () => void;
};

/**
 * How a phone is before the app starts. A test sets `window.phoneStart` in an init script; it wins
 * over what the phone kept from its last run.
 */
export type PhoneStart = {
  location?: {
    fix?: PhoneFix;
    permission?: LocationAnswer;
    services?: boolean;
    signal?: boolean;
    drifts?: boolean;
  };
  /** `pressed`: what the notification carries whose press has started the app. */
  notifications?: { permission?: PhonePermission; pressed?: Record<string, unknown> };
  settings?: Partial<PhoneSettings>;
  secureStore?: SecureStoreState;
  /** How the app came from the shop, such as "invite=ABC123", or the link itself. */
  installReferrer?: string;
};

export type PhoneFix = {
  lat: number;
  lng: number;
  accuracyM?: number;
  headingDeg?: number;
  mocked?: boolean;
};

/** "prompt": never asked. "denied": refused, may be asked again. "blocked": only settings help. */
export type PhonePermission = 'granted' | 'denied' | 'blocked' | 'prompt';

/** "approximate": the app may know the area, not the place. */
export type LocationAnswer = PhonePermission | 'approximate';

/** "shut": nothing can be read or stored. "full": what is there can be read, and nothing stored. */
export type SecureStoreState = 'works' | 'shut' | 'full';

export type PhoneInsets = { top: number; right: number; bottom: number; left: number };

export type PhoneSettings = {
  reduceMotion: boolean;
  fontScale: number;
  /** BCP 47 tag of the phone's language. The app reads it when it starts. */
  language: string;
  screenReader: boolean;
  /** The system's "time to take action": nothing that offers something passes sooner. */
  timeToActMs: number;
  online: boolean;
  /** Height of the keyboard that covers the app while a text is typed; 0 for keys of the computer. */
  keyboardPx: number;
  /** Room that the system's own bars take from the screen's edges, in layout pixels. */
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
