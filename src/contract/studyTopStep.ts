/** The most study stars that this version can give. */
export const STUDY_TOP_STEP = 3;
