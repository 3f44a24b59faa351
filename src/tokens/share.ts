const canvas = { width: 480, height: 600 };
/** Image pixels per layout pixel. The image is 1080 x 1350. */
const k = 2.25;

/** The poster that players share. All lengths except `canvas` and `shadow` are in image pixels. */
export const share = {
  poster: {
    canvas,
    k,
    quality: 0.9,
    /** Phrases with more characters than these use smaller font sizes. */
    phraseLongAfter: 72,
    phraseLongestAfter: 118,
    shadow: '0px 8px 17.78px rgba(0, 0, 0, 0.45)',
    /** How far the background is mixed from the era's colour towards the ink. */
    eraBgMix: 0.6,
    posterWidth: 594,
    signGap: 12,
    editorial: {
      place: { x: 72, y: 64, w: 936, h: 36 },
      phrase: { x: 72, y: 108, w: 936, h: 174 },
      poster: { x: 72, y: 318 },
      kind: { x: 702, y: 318, w: 306, h: 158 },
      ribbon: { x: 702, y: 516, w: 306, h: 156 },
      credit: { x: 72, y: 1162, w: 936, h: 28 },
      kindSign: 32,
      kindSignRadius: 6,
      ribbonSign: 48,
      text: {
        place: { size: 28, line: 36 },
        phrase: { size: 48, line: 58 },
        phraseLong: { size: 40, line: 50 },
        phraseLongest: { size: 34, line: 43 },
        kind: { size: 32, line: 38 },
        ribbon: { size: 26, line: 32 },
      },
    },
    kindStroke: 3,
    kindDash: 6,
    /** Fraction of the icon's side. */
    ribbonRadius: 0.2,
    credit: { size: 22, line: 28 },
    footer: {
      box: { x: 72, y: 1270, w: 936, h: 36 },
      game: { size: 30, line: 36 },
      by: { size: 26, line: 36 },
      /** Fits the longest generated player name. */
      byMaxWidth: 480,
    },
  },
};
