/** By default, React Native Web waits 50 ms before it shows a press. */
export const instantPress = { delayPressIn: 0 };
export const scrollablePress = {};
