/**
 * Sizes of raised buttons. In its own file, because both the palette's shadows and the layout's
 * button slots import it.
 */
export const keyCap = {
  height: 64,
  edge: 6,
  heightSm: 52,
  edgeSm: 4,
  pressInMs: 40,
  pressOutMs: 120,
  icon: 22,
};
