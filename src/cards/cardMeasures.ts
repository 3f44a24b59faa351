// Sizes of the preview plate and the parts of a card's detail.

export const plateMonogramRatio = 0.34;
export const plateMonogramOpacity = 0.26;
export const typeBarHeight = 32;
export const typeBarSourceOpacity = 0.7;
/** Icon only, for list rows. */
export const typeChipSize = 20;
export const typeChipIcon = 14;
export const eraChipHeight = 22;
export const eraChipCompactHeight = 18;
export const tableLabelWidth = '38%';
export const tableRowGap = 10;
export const ageScaleHeight = 10;
export const ageSegmentMinWidth = 3;
/** The era codes of narrower segments are listed separately. */
export const ageSegmentLabelMinWidth = 32;
export const paleoFieldSize = 96;
export const paleoRayLength = 34;
export const paleoOriginDotSize = 6;
export const paleoEndMarkSize = 10;
export const paleoNorthTickLength = 8;
export const skeletonOpacityMin = 0.55;
export const skeletonOpacityMax = 1;
export const skeletonNameWidth = '62%';
export const skeletonSubtitleWidth = '40%';
export const skeletonRowWidth = '100%';
export const skeletonRowCount = 5;

/** In milliseconds. Row n starts `step` × n after the first. */
export const revealScore = {
  typeBar: { delay: 120, duration: 180, shiftY: 12 },
  rows: { delay: 240, duration: 320, step: 40 },
  underline: { delay: 420, duration: 400 },
};
