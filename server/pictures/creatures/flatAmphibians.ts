/*
 * Draws two flat-bodied amphibians from above. Each entry is a function that returns two paint
 * layers in order: ink for legs, tail, body and head, then light for the marks on them. A shared
 * helper builds each leg from three fixed joints and a finger direction.
 */
import { ink, light } from '../paint.ts';
import { disc, each, limb, outline, type Point } from '../shapes.ts';

/** A leg seen from above. `degrees` is the direction of the fingers. */
function legFromAbove(
  shoulder: Point,
  elbow: Point,
  wrist: Point,
  degrees: number,
  fingers: number,
  size = 1,
) {
  return (
    limb(`${shoulder},${19 * size} ${elbow},${12 * size} ${wrist},${8.5 * size}`) +
    disc(...wrist, 10 * size) +
    each(fingers, (i) => {
      // Fingers stand 29 degrees apart and are centred on `degrees`. Four fingers at -20 point to
      // -63.5, -34.5, -5.5 and 23.5.
      const angle = ((degrees + (i - (fingers - 1) / 2) * 29) * Math.PI) / 180;
      // Gives a point on this finger at a distance from the wrist, so `size` scales the length as
      // well as the widths.
      const at = (reach: number): Point => [
        wrist[0] + Math.cos(angle) * reach * size,
        wrist[1] + Math.sin(angle) * reach * size,
      ];
      return limb(`${at(4)},${5 * size} ${at(20)},${4 * size} ${at(33)},${2 * size}`);
    })
  );
}

/** Amphibians with flat bodies, seen from above. */
export const flatAmphibians = {
  metoposaurus: () => [
    ink(
      legFromAbove([372, 132], [394, 84], [434, 66], -20, 4),
      legFromAbove([366, 196], [352, 246], [386, 276], 40, 4),
      legFromAbove([214, 136], [196, 88], [230, 58], -36, 5),
      legFromAbove([206, 190], [172, 232], [190, 274], 64, 5),
      limb('0,262,2 50,252,12 124,206,24 204,164,38 296,154,48 376,160,42 420,164,38'),
      outline(`392,120! 420,108 470,112 520,124 566,144 592,160 598,170 592,182 564,200 518,218
        470,230 420,232 392,222! 402,196 404,146`),
    ),
    light(
      limb('395,128,0 410,171,3.2 395,214,0'),
      disc(544, 150, 6),
      disc(541, 190, 6),
      disc(587, 165, 2.6),
      disc(586, 176, 2.6),
      // The pits of its skull
      each(10, (i) => {
        // Staggers ten pits in groups of three, two, three and two. For i = 3, column 1 and row 3
        // give the point 470,154, between the rows of the group before it.
        const [column, row] = [Math.floor(i / 2.5), i % 5];
        return disc(
          440 + column * 20 + (row > 2 ? 10 : 0),
          138 + (row % 3) * 33 + (row > 2 ? 16 : 0),
          4.6,
          3.6,
        );
      }),
      limb('92,226,0 150,192,2.8 216,161,2.8 296,153,2.8 376,160,0'),
    ),
  ],
  // The 0.84 thins the legs and shortens the fingers but moves no joint, because shoulder, elbow
  // and wrist are absolute points.
  diplocaulus: () => [
    ink(
      legFromAbove([352, 144], [366, 96], [404, 76], -20, 4, 0.84),
      legFromAbove([346, 206], [336, 254], [368, 282], 40, 4, 0.84),
      legFromAbove([206, 146], [190, 100], [222, 74], -36, 5, 0.84),
      legFromAbove([198, 196], [166, 236], [184, 274], 64, 5, 0.84),
      limb('0,284,2 56,262,10 124,212,22 204,174,38 290,166,44 370,174,36 450,180,32'),
      // The head's two horns sweep far back
      outline(`598,180 592,152 570,120 536,88 494,58 446,34 400,20! 428,50 452,84 466,120 466,150
        460,180 466,210 466,240 452,276 428,310 400,340! 446,326 494,302 536,272 570,240 592,208`),
    ),
    light(
      disc(558, 160, 6),
      disc(558, 200, 6),
      disc(589, 174, 2.6),
      disc(589, 186, 2.6),
      limb('540,128,0 506,96,3 456,62,0'),
      limb('540,232,0 506,264,3 456,298,0'),
      limb('92,235,0 150,196,2.8 216,172,2.8 296,166,2.8 376,174,2.8 430,179,0'),
    ),
  ],
};
