/** Spread it into a `Pressable` that must show a press on the next frame. */
export const instantPress = {};

/** As in browsers. Without the delay, rows would light up when the player starts to scroll. */
export const scrollablePress = { unstable_pressDelay: 50 };
