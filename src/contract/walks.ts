import { albumReport } from './album.ts';
import { kind, silhouette, tier } from './card.ts';
import { softAskOffer, starterKit, starterKitItemId } from './guidance.ts';
import {
  flag,
  id,
  latitude,
  listOf,
  longitude,
  moment,
  name,
  number,
  oneBy,
  oneOf,
  pieces,
  type Read,
  record,
  text,
} from './reading.ts';
import { levelUnlock } from './scanner.ts';

const walkTaskKind = oneOf('scan', 'scanNew', 'walk', 'weather');
export type WalkTaskKind = Read<typeof walkTaskKind>;

export const walkTask = record(() => ({
  id: id.needed,
  issuedAt: moment.or(''),
  kind: walkTaskKind.orNew,
  progress: number,
  target: number.needed,
  unit: oneOf('points', 'km').orNew,
  done: flag,
  /** With "weather": the weather that caused the task, for example "frost". */
  reason: text.orNull,
  xp: number,
}));
export type WalkTask = Read<typeof walkTask>;

/** The walk task after a scan. */
export const walkTaskAction = record(() => ({
  task: walkTask,
  progressBefore: number.optional,
  advanced: flag,
  completedNow: flag,
  issuedNow: flag,
}));
export type WalkTaskAction = Read<typeof walkTaskAction>;

export const walkTaskReplaceAnswer = record({ walkTask });
export type WalkTaskReplaceAnswer = Read<typeof walkTaskReplaceAnswer>;

/** The walk in progress. */
export const currentWalk = record({ canFinish: flag });
export type CurrentWalk = Read<typeof currentWalk>;

const walkCard = record(() => ({
  id: id.needed,
  cardKey: text,
  cardKind: kind,
  name,
  rarity: tier,
  finish: tier.optional,
  silhouette: silhouette.orNull,
}));
export type WalkCard = Read<typeof walkCard>;

const walkPathPoint = record(() => ({
  lat: latitude.needed,
  lng: longitude.needed,
  at: text,
  epoch: record({
    intervalKey: text.orNull,
    label: text.orNull,
    topMa: number.orNull,
    bottomMa: number.orNull,
  }).orNull,
}));
export type WalkPathPoint = Read<typeof walkPathPoint>;

const walkNextStep = oneBy('kind', () => ({
  map: {},
  albumNear: {
    albumKey: text,
    volume: number,
    missing: number.needed,
    point: record({
      id: id.needed,
      lat: latitude.optional,
      lng: longitude.optional,
      distanceM: number.needed,
    }),
  },
  starterKit: { item: starterKitItemId.orNew },
  openStones: { stones: number.needed },
  other: {},
}));
export type WalkNextStep = Read<typeof walkNextStep>;

export const walkSummary = record(() => ({
  id: id.needed,
  startedAt: moment.or(''),
  endedAt: moment.or(''),
  endReason: text,
  km: number.orNull,
  points: number.orNull,
  pointScans: number,
  newCards: listOf(walkCard),
  albums: listOf(
    record({
      ...albumReport.fields,
      xBefore: pieces.orFrom(({ x }) => x as number),
      missingAfter: number,
    }),
  ),
  xp: record({
    gained: number.needed,
    level: number.needed,
    levelBefore: number.orFrom(({ level }) => level as number),
    totalXp: number,
    unlocked: listOf(levelUnlock),
  }).orNull,
  starterKit: record({ ...starterKit.fields, doneOnWalk: listOf(starterKitItemId.orNew) }).orNull,
  walkTask: walkTask.orNull,
  broughtHome: record({ stones: number.needed }).orNull,
  nextGoal: record({ taxonId: id.needed, points: number }).orNull,
  path: record({ points: listOf(walkPathPoint), epochCount: number }),
  next: walkNextStep.or({ kind: 'map' }),
}));
export type WalkSummary = Read<typeof walkSummary>;

export const walkStateAnswer = record(() => ({
  current: currentWalk.orNull,
  /** A finished walk whose summary has not been shown yet. */
  summary: walkSummary.orNull,
  ask: softAskOffer.orNull.optional,
}));
export type WalkStateAnswer = Read<typeof walkStateAnswer>;

export const walkFinishAnswer = record({
  summary: walkSummary,
  ask: softAskOffer.orNull.optional,
});
export type WalkFinishAnswer = Read<typeof walkFinishAnswer>;
