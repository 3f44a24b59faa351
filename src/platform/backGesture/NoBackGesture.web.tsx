/** The simulated phone has no back gesture. */
export const NoBackGesture = () => null;
