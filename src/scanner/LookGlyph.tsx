import { memo } from 'react';
import { Icon, isIconName } from '@/foundation/ui/Icon';
import { isMaterialIconName, MaterialIcon } from '@/foundation/ui/MaterialIcon';

/** An icon by name, such as "ion:sunny". Renders nothing if the icon fonts do not contain it. */
export const LookGlyph = memo(function LookGlyph(props: {
  glyph: string;
  size: number;
  color: string;
}) {
  const { glyph, ...look } = props;
  const colon = glyph.indexOf(':');
  const family = glyph.slice(0, colon);
  const name = glyph.slice(colon + 1);
  if (family === 'ion' && isIconName(name)) return <Icon name={name} {...look} />;
  if (family === 'mci' && isMaterialIconName(name)) return <MaterialIcon name={name} {...look} />;
  return null;
});
