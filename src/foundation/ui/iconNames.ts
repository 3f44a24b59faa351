import type Ionicons from '@expo/vector-icons/Ionicons';
import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';

/** Icons that `Icon` can render. */
export type IconName = keyof typeof Ionicons.glyphMap;

/** Icons that `MaterialIcon` can render. */
export type MaterialIconName = keyof typeof MaterialCommunityIcons.glyphMap;

/** An icon of either set, as used in code and in the server's looks. */
export type Glyph = `ion:${IconName}` | `mci:${MaterialIconName}`;
