/** Spread it into a `Pressable` that must show a press on the next frame. */
export const instantPress = {};
