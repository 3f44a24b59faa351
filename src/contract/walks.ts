import { albumReport } from './album.ts';
import { kind, silhouette, tier } from './card.ts';
import { softAskOffer, starterKit, starterKitItemId } from './guidance.ts';
import { levelUnlock } from './scanner.ts';
import {
  cappedCount,
  discriminatedUnion,
  flag,
  type Infer,
  id,
  latitude,
  listOf,
  longitude,
  moment,
  name,
  number,
  object,
  oneOf,
  text,
} from './schema.ts';

const walkTaskKind = oneOf('scan', 'scanNew', 'walk', 'weather');
export type WalkTaskKind = Infer<typeof walkTaskKind>;

export const walkTask = object(() => ({
  id: id.required,
  issuedAt: moment.default(''),
  kind: walkTaskKind.orUnknown,
  progress: number,
  target: number.required,
  unit: oneOf('points', 'km').orUnknown,
  done: flag,
  /** With "weather": the weather that caused the task, for example "frost". */
  reason: text.orNull,
  xp: number,
}));
export type WalkTask = Infer<typeof walkTask>;

/** The walk task after a scan. */
export const walkTaskAction = object(() => ({
  task: walkTask,
  progressBefore: number.optional,
  advanced: flag,
  completedNow: flag,
  issuedNow: flag,
}));
export type WalkTaskAction = Infer<typeof walkTaskAction>;

export const walkTaskReplaceAnswer = object({ walkTask });
export type WalkTaskReplaceAnswer = Infer<typeof walkTaskReplaceAnswer>;

/** The walk in progress. */
export const currentWalk = object({ canFinish: flag });
export type CurrentWalk = Infer<typeof currentWalk>;

const walkCard = object(() => ({
  id: id.required,
  cardKey: text,
  cardKind: kind,
  name,
  rarity: tier,
  finish: tier.optional,
  silhouette: silhouette.orNull,
}));
export type WalkCard = Infer<typeof walkCard>;

const walkPathPoint = object(() => ({
  lat: latitude.required,
  lng: longitude.required,
  at: text,
  epoch: object({
    intervalKey: text.orNull,
    label: text.orNull,
    topMa: number.orNull,
    bottomMa: number.orNull,
  }).orNull,
}));
export type WalkPathPoint = Infer<typeof walkPathPoint>;

const walkNextStep = discriminatedUnion('kind', () => ({
  map: {},
  albumNear: {
    albumKey: text,
    volume: number,
    missing: number.required,
    point: object({
      id: id.required,
      lat: latitude.optional,
      lng: longitude.optional,
      distanceM: number.required,
    }),
  },
  starterKit: { item: starterKitItemId.orUnknown },
  openStones: { stones: number.required },
  other: {},
}));
export type WalkNextStep = Infer<typeof walkNextStep>;

export const walkSummary = object(() => ({
  id: id.required,
  startedAt: moment.default(''),
  endedAt: moment.default(''),
  endReason: text,
  km: number.orNull,
  points: number.orNull,
  pointScans: number,
  newCards: listOf(walkCard),
  albums: listOf(
    object({
      ...albumReport.fields,
      xBefore: cappedCount.defaultFrom(({ x }) => x as number),
      missingAfter: number,
    }),
  ),
  xp: object({
    gained: number.required,
    level: number.required,
    levelBefore: number.defaultFrom(({ level }) => level as number),
    totalXp: number,
    unlocked: listOf(levelUnlock),
  }).orNull,
  starterKit: object({ ...starterKit.fields, doneOnWalk: listOf(starterKitItemId.orUnknown) })
    .orNull,
  walkTask: walkTask.orNull,
  broughtHome: object({ stones: number.required }).orNull,
  nextGoal: object({ taxonId: id.required, points: number }).orNull,
  path: object({ points: listOf(walkPathPoint), epochCount: number }),
  next: walkNextStep.default({ kind: 'map' }),
}));
export type WalkSummary = Infer<typeof walkSummary>;

export const walkStateAnswer = object(() => ({
  current: currentWalk.orNull,
  /** A finished walk whose summary has not been shown yet. */
  summary: walkSummary.orNull,
  ask: softAskOffer.orNull.optional,
}));
export type WalkStateAnswer = Infer<typeof walkStateAnswer>;

export const walkFinishAnswer = object({
  summary: walkSummary,
  ask: softAskOffer.orNull.optional,
});
export type WalkFinishAnswer = Infer<typeof walkFinishAnswer>;
