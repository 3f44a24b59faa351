/** When players may be called for a walk, and when they are who have not chosen. */
export const walkCallHours = { minHour: 8, maxHour: 21, defaultHour: 17 };
