/** The hours that players can choose for the walk call, and the default. */
export const walkCallHours = { minHour: 8, maxHour: 21, defaultHour: 17 };
