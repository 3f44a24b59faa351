/** In the browser a `Pressable` waits 50 ms before it shows a press, unless it is told not to. */
export const instantPress = { delayPressIn: 0 };
