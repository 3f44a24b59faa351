import type Ionicons from '@expo/vector-icons/Ionicons';
import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';

/** What `Icon` can draw. */
export type IconName = keyof typeof Ionicons.glyphMap;

/** What `MaterialIcon` can draw. */
export type MaterialIconName = keyof typeof MaterialCommunityIcons.glyphMap;
