import type { AlbumReport, TaxonId } from './album.ts';
import type { Kind, Silhouette, Tier } from './card.ts';
import type { SoftAskOffer, StarterKit, StarterKitItemId } from './guidance.ts';
import type { LevelUnlock } from './scanner.ts';

export type WalkTask = {
  id: string;
  issuedAt: string;
  kind: 'scan' | 'scanNew' | 'walk' | 'weather';
  progress: number;
  target: number;
  unit: 'points' | 'km';
  done: boolean;
  /** With "weather": what set the task, such as "frost". */
  reason: string | null;
  xp: number;
};

/** The walk task after a scan. */
export type WalkTaskAction = {
  task: WalkTask;
  progressBefore?: number;
  advanced: boolean;
  completedNow: boolean;
  issuedNow: boolean;
};

export type WalkTaskReplaceAnswer = { walkTask: WalkTask };

/** The walk under way. */
export type CurrentWalk = { canFinish: boolean };

export type WalkCard = {
  id: string;
  cardKey: string;
  cardKind: Kind;
  name: string;
  rarity: Tier;
  finish?: Tier;
  silhouette: Silhouette | null;
};

export type WalkPathPoint = {
  lat: number;
  lng: number;
  at: string;
  epoch: {
    intervalKey: string | null;
    label: string | null;
    topMa: number | null;
    bottomMa: number | null;
  } | null;
};

export type WalkNextStep =
  | { kind: 'map' }
  | {
      kind: 'albumNear';
      albumKey: string;
      volume: number;
      missing: number;
      point: { id: string; lat: number; lng: number; distanceM: number };
    }
  | { kind: 'starterKit'; item: StarterKitItemId }
  | { kind: 'openStones'; stones: number };

export type WalkSummary = {
  id: string;
  startedAt: string;
  endedAt: string;
  endReason: string;
  km: number;
  points: number;
  pointScans: number;
  newCards: WalkCard[];
  albums: (AlbumReport & { xBefore: number; missingAfter: number })[];
  xp: {
    gained: number;
    levelBefore: number;
    level: number;
    totalXp: number;
    unlocked: LevelUnlock[];
  } | null;
  starterKit: (StarterKit & { doneOnWalk: StarterKitItemId[] }) | null;
  walkTask: WalkTask | null;
  broughtHome: { stones: number } | null;
  nextGoal: { taxonId: TaxonId; points: number } | null;
  path: { points: WalkPathPoint[]; epochCount: number };
  next: WalkNextStep;
};

export type WalkStateAnswer = {
  current: CurrentWalk | null;
  /** A finished walk still to be shown. */
  summary: WalkSummary | null;
  ask?: SoftAskOffer | null;
};

export type WalkFinishAnswer = { summary: WalkSummary; ask?: SoftAskOffer | null };
