import { coachMark } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { sweepAntennaHeight, sweepCoach } from '@/tokens/sweep';

export type PadBox = { left: number; top: number; width: number; height: number };

type Corner = { left: number; top: number };

type SweepCoachGeometry = {
  plate: PadBox;
  /** Distance of the plate's pointer from its left edge. */
  nubLeft: number;
  finger: Corner;
  ring: Corner;
  /** Icon that replaces the hand if motion is reduced. */
  sign: Corner;
  /** Distance of hand and ring from the centre at both ends of the pad. */
  travel: [number, number];
};

export function sweepCoachGeometry(pad: PadBox, fontScale: number): SweepCoachGeometry {
  const { finger, tipDx, tipInset, ring, signIcon } = sweepCoach;
  const height = Math.ceil(2 * coachMark.pad + lineHeight.body * fontScale);
  const middleX = pad.left + pad.width / 2;
  const middleY = pad.top + pad.height / 2;
  const antennaTop = middleY - sweepAntennaHeight / 2;
  return {
    plate: {
      left: pad.left,
      top: pad.top - coachMark.gap - coachMark.nub.h - height,
      width: pad.width,
      height,
    },
    nubLeft: (pad.width - coachMark.nub.w) / 2,
    finger: { left: middleX + tipDx - finger / 2, top: antennaTop - tipInset },
    ring: { left: middleX - ring / 2, top: antennaTop - ring / 2 },
    sign: { left: middleX - signIcon / 2, top: middleY - signIcon / 2 },
    travel: [-pad.width / 2, pad.width / 2],
  };
}
