import type Ionicons from '@expo/vector-icons/Ionicons';
import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';

/** What `Icon` can draw. */
export type IconName = keyof typeof Ionicons.glyphMap;

/** What `MaterialIcon` can draw. */
export type MaterialIconName = keyof typeof MaterialCommunityIcons.glyphMap;

/** A sign of either set, as code and looks name it. */
export type Glyph = `ion:${IconName}` | `mci:${MaterialIconName}`;
