import type { MapPoint } from '@/contract/mapPoints';

type Points = readonly MapPoint[];
type Position = { lat: number; lng: number } | null;
type CaseId = string | null;
type PickPoint = (id: string | null) => void;

type FirstFinderCase = {
  points: Points;
  /** The point whose flag goes up now. */
  flagAppear: { pointId: string; token: number } | null;
};

export function useDevNewbieCase(_caseId: CaseId): void {}

export const useDevSignalCase = (points: Points, _caseId: CaseId, _position: Position): Points =>
  points;

export function useDevSignalGiftSheet(_caseId: CaseId, _points: Points, _pick: PickPoint): void {}

export const useDevFirstFinderCase = (
  points: Points,
  _caseId: CaseId,
  _position: Position,
  _pick: PickPoint,
): FirstFinderCase => ({ points, flagAppear: null });

export const useDevPoolCase = (points: Points, _caseId: CaseId, _position: Position): Points =>
  points;
