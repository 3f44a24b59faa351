/** Spread into a `Pressable` whose look must answer on the next frame. */
export const instantPress = {};
