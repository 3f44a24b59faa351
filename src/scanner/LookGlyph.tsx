import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { memo } from 'react';

type IonName = keyof typeof Ionicons.glyphMap;
type MciName = keyof typeof MaterialCommunityIcons.glyphMap;

/** A sticker's symbol, such as "ion:sunny". Nothing for one that the fonts do not have. */
export const LookGlyph = memo(function LookGlyph(props: {
  glyph: string;
  size: number;
  color: string;
}) {
  const { glyph, ...look } = props;
  const colon = glyph.indexOf(':');
  const family = glyph.slice(0, colon);
  const name = glyph.slice(colon + 1);
  if (family === 'ion' && Object.hasOwn(Ionicons.glyphMap, name)) {
    return <Ionicons name={name as IonName} {...look} />;
  }
  if (family === 'mci' && Object.hasOwn(MaterialCommunityIcons.glyphMap, name)) {
    return <MaterialCommunityIcons name={name as MciName} {...look} />;
  }
  return null;
});
