/** The generated name under which other players see this one. */
export type GameName = {
  ru: string;
  en: string;
  /** The name was changed for the player, who has not been told yet. */
  renamedNotice: boolean;
  adj: string;
  noun: string;
  chosen: boolean;
};

export type GameNameOption = { adj: string; noun: string; ru: string; en: string };
export type GameNameOptionsAnswer = { options: GameNameOption[] };
export type GameNameChoice = { adj: string; noun: string };
export type GameNameAnswer = { gameName: GameName };

export type PushRegistration = {
  token: string;
  platform: 'android';
  locale: 'ru' | 'en';
  /** An IANA name. */
  timezone: string;
  /** The player wants to hear of low tides. */
  lowTide: boolean;
};

/** How many devices the test was sent to. */
export type PushProbeAnswer = { delivered: number };

/** A daily call to go for a walk, at an hour of the player's day. */
export type WalkCallSettings = {
  available: boolean;
  enabled: boolean;
  hour: number | null;
  defaultHour: number;
  minHour: number;
  maxHour: number;
  asked: boolean;
};

/** Without an hour the chosen one stays. */
export type WalkCallChange = { enabled: boolean; hour?: number };
