/** The raised keys. A file of its own: shadows are cut to a key's edge, and key slots to its height. */
export const keyCap = {
  height: 64,
  edge: 6,
  heightSm: 52,
  edgeSm: 4,
  pressInMs: 40,
  pressOutMs: 120,
  icon: 22,
};
