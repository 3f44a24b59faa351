/** The highest study star that this version knows. */
export const STUDY_TOP_STEP = 3;
