import { type AppLang, nameInEach } from './languages.ts';
import { flag, type Infer, id, listOf, number, object, Schema, text } from './schema.ts';

/** The generated name that other players see. */
export const gameName = object(() => ({
  ...nameInEach.fields,
  /** The name was changed for the player, and the app has not shown this yet. */
  renamedNotice: flag,
  adj: text,
  noun: text,
  chosen: flag,
}));
export type GameName = Infer<typeof gameName>;

const gameNameOption = object(() => ({
  adj: id.required,
  noun: id.required,
  ...nameInEach.fields,
}));
export type GameNameOption = Infer<typeof gameNameOption>;
export const gameNameOptionsAnswer = object({ options: listOf(gameNameOption) });
export type GameNameOptionsAnswer = Infer<typeof gameNameOptionsAnswer>;
export type GameNameChoice = { adj: string; noun: string };
export const gameNameAnswer = object({ gameName });
export type GameNameAnswer = Infer<typeof gameNameAnswer>;

export type PushRegistration = {
  token: string;
  platform: 'android';
  locale: AppLang;
  /** An IANA name, for example "Europe/London". */
  timezone: string;
  /** The player wants notifications about low tides. */
  lowTide: boolean;
};

/** Number of devices that the test notification was sent to. */
export const pushProbeAnswer = object({ delivered: number });
export type PushProbeAnswer = Infer<typeof pushProbeAnswer>;

const hour = new Schema<number>((given) =>
  Number.isInteger(given) && Number(given) >= 0 && Number(given) < 24 ? Number(given) : undefined,
);

/** A daily notification that suggests a walk, at an hour in the player's time zone. */
export const walkCallSettings = object(() => ({
  available: flag,
  enabled: flag,
  hour: hour.orNull,
  defaultHour: hour.default(17),
  minHour: hour.default(8),
  maxHour: hour.default(21),
  asked: flag,
}));
export type WalkCallSettings = Infer<typeof walkCallSettings>;

/** Without `hour`, the previous one stays. */
export type WalkCallChange = { enabled: boolean; hour?: number };
