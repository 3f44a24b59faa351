import { type AppLang, nameInEach } from './languages.ts';
import { flag, id, Kind, listOf, number, type Read, record, text } from './reading.ts';

/** The generated name that other players see. */
export const gameName = record(() => ({
  ...nameInEach.fields,
  /** The name was changed for the player, and the app has not shown this yet. */
  renamedNotice: flag,
  adj: text,
  noun: text,
  chosen: flag,
}));
export type GameName = Read<typeof gameName>;

const gameNameOption = record(() => ({
  adj: id.needed,
  noun: id.needed,
  ...nameInEach.fields,
}));
export type GameNameOption = Read<typeof gameNameOption>;
export const gameNameOptionsAnswer = record({ options: listOf(gameNameOption) });
export type GameNameOptionsAnswer = Read<typeof gameNameOptionsAnswer>;
export type GameNameChoice = { adj: string; noun: string };
export const gameNameAnswer = record({ gameName });
export type GameNameAnswer = Read<typeof gameNameAnswer>;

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
export const pushProbeAnswer = record({ delivered: number });
export type PushProbeAnswer = Read<typeof pushProbeAnswer>;

const hour = new Kind<number>((given) =>
  Number.isInteger(given) && Number(given) >= 0 && Number(given) < 24 ? Number(given) : undefined,
);

/** A daily notification that suggests a walk, at an hour in the player's time zone. */
export const walkCallSettings = record(() => ({
  available: flag,
  enabled: flag,
  hour: hour.orNull,
  defaultHour: hour.or(17),
  minHour: hour.or(8),
  maxHour: hour.or(21),
  asked: flag,
}));
export type WalkCallSettings = Read<typeof walkCallSettings>;

/** Without `hour`, the previous one stays. */
export type WalkCallChange = { enabled: boolean; hour?: number };
