import type { ScannerState } from '@/contract/scanner';

/** What the next level unlocks, or the scanner's present range if it unlocks nothing. */
export function heroUnlockLine({
  nextUnlocks,
  viewRadiusM,
}: Pick<ScannerState, 'nextUnlocks' | 'viewRadiusM'>) {
  const range = nextUnlocks.find((unlock) => unlock.kind === 'VIEW_RADIUS');
  const look = nextUnlocks.some(({ kind }) => kind === 'LOOK');
  if (range) {
    const vars = { meters: range.viewRadiusM };
    return look
      ? ({ key: 'profile.hero.unlock.both', vars } as const)
      : ({ key: 'profile.hero.unlock.viewRadius', vars } as const);
  }
  return look
    ? ({ key: 'profile.hero.unlock.look', vars: {} } as const)
    : ({ key: 'profile.hero.viewRadius', vars: { meters: viewRadiusM } } as const);
}
