import type { PlaceEnvironment } from './placeHere';

/** A shade of the ground's colour: towards white below 0, towards ink above it. */
export type Shade = number;

/** One shape of a picture that is 320 wide and 200 high, and may be cut at its top and sides. */
type SceneShape = { d: string; shade: Shade; opacity?: number };

export type PlaceScene = {
  /** From the top to the horizon. */
  sky: readonly [Shade, Shade];
  sun?: { x: number; y: number; r: number };
  /** The later ones stand in front. */
  shapes: readonly SceneShape[];
  /** Open lines, as of waves and birds. */
  lines: readonly (SceneShape & { width: number })[];
};

export const sceneBox = { width: 320, height: 200 };

/** A bell with its arms: there have been such since before there were bones. */
const jellyfish = (x: number, y: number, s: number) => ({
  bell: `M${x - 15 * s} ${y}C${x - 15 * s} ${y - 20 * s} ${x + 15 * s} ${y - 20 * s} ${x + 15 * s} ${y}Q${x + 11 * s} ${y + 4 * s} ${x + 7.5 * s} ${y}Q${x + 3.5 * s} ${y + 4 * s} ${x} ${y}Q${x - 3.5 * s} ${y + 4 * s} ${x - 7.5 * s} ${y}Q${x - 11 * s} ${y + 4 * s} ${x - 15 * s} ${y}Z`,
  arms: [-9, -3, 3, 9]
    .map(
      (dx, i) =>
        `M${x + dx * s} ${y + s}q${(i % 2 ? 4 : -4) * s} ${9 * s} 0 ${17 * s}t${(i % 2 ? -2 : 2) * s} ${(i % 3) * 5 * s + 6 * s}`,
    )
    .join(''),
});

/** A blade that sways up from the sea's floor. */
const blade = (x: number, height: number, lean: number) => {
  const top = 204 - height;
  const half = 204 - height / 2;
  return `M${x - 4} 204C${x - 10} ${half} ${x + lean + 6} ${half} ${x + lean} ${top}C${x + lean + 12} ${half} ${x + 2} ${half} ${x + 5} 204Z`;
};

const near = jellyfish(92, 104, 1.25);
const far = jellyfish(226, 82, 0.75);

export const placeScenes: Record<PlaceEnvironment, PlaceScene> = {
  /** Under water, down to the floor that has become the rock. */
  MARINE: {
    sky: [-0.45, 0.34],
    shapes: [
      { d: 'M120 -90L172 -90L128 200L18 200Z', shade: -1, opacity: 0.1 },
      { d: 'M196 -90L222 -90L214 200L156 200Z', shade: -1, opacity: 0.12 },
      { d: 'M250 -90L300 -90L330 200L262 200Z', shade: -1, opacity: 0.08 },
      { d: 'M-60 204V176Q-10 160 46 172T160 176T268 166T390 178V204Z', shade: 0.42 },
      { d: far.bell, shade: 0.42 },
      { d: near.bell, shade: 0.72 },
      { d: [blade(26, 74, 10), blade(40, 48, -8), blade(12, 40, -6)].join(''), shade: 0.68 },
      { d: [blade(276, 92, -14), blade(292, 60, 8), blade(262, 44, 4)].join(''), shade: 0.68 },
      { d: 'M-60 206V192Q0 182 70 190T206 190T330 186T400 194V206Z', shade: 0.68 },
    ],
    lines: [
      { d: far.arms, shade: 0.42, width: 1.3 },
      { d: near.arms, shade: 0.72, width: 2 },
      {
        d: 'M172 128h.01M178 112h.01M170 98h.01M246 142h.01M250 130h.01',
        shade: -0.7,
        width: 4,
        opacity: 0.7,
      },
    ],
  },
  /** A bay between its cliffs, with the sun low over the water. */
  MARGINAL: {
    sky: [0.08, -0.5],
    sun: { x: 196, y: 118, r: 23 },
    shapes: [
      { d: 'M-60 124H400V206H-60Z', shade: 0.3 },
      { d: 'M248 124L268 106L292 110L312 92L400 84V124Z', shade: 0.2 },
      { d: 'M-60 40L10 54L22 62L54 66L60 84L78 90L84 112L104 120L112 134L-60 150Z', shade: 0.6 },
      { d: 'M-60 74L62 88L78 92L80 98L-60 88Z', shade: 0.44 },
      { d: 'M-60 104L90 114L106 122L108 126L-60 120Z', shade: 0.44 },
      { d: 'M-60 156Q40 146 112 164T250 182T400 170V206H-60Z', shade: -0.5, opacity: 0.75 },
      { d: 'M-60 162Q40 152 108 170T250 190T400 180V206H-60Z', shade: 0.1 },
    ],
    lines: [
      { d: 'M172 130h48M180 137h34M166 145h40M186 153h32', shade: -0.75, width: 2.4 },
      { d: 'M120 142h22M246 138h30M270 150h26M228 162h26', shade: 0.55, width: 2, opacity: 0.6 },
    ],
  },
  /** A river that comes down from the mountains. */
  TERRESTRIAL: {
    sky: [0.1, -0.5],
    sun: { x: 226, y: 74, r: 21 },
    shapes: [
      {
        d: 'M-60 150L-6 104L22 116L66 70L92 96L112 84L156 124L196 104L236 128L276 96L318 126L400 92V206H-60Z',
        shade: 0.16,
      },
      { d: 'M66 70L92 96L84 100L74 92L64 102L52 86Z', shade: -0.7 },
      {
        d: 'M-60 160L0 138L44 146L96 128L142 150L214 138L268 152L330 130L400 146V206H-60Z',
        shade: 0.34,
      },
      {
        d: 'M160 148Q192 154 172 162T132 176Q112 188 168 206H246Q160 190 184 178T206 160Q206 150 172 147Z',
        shade: -0.6,
      },
      { d: 'M-60 166Q10 150 70 166T124 206H-60Z', shade: 0.64 },
      { d: 'M400 160Q322 150 272 170T222 206H400Z', shade: 0.64 },
    ],
    lines: [{ d: 'M34 44h46M58 52h40M128 34h34', shade: -0.8, width: 3, opacity: 0.5 }],
  },
};
