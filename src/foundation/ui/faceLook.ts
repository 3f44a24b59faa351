import { colors, depth } from '@/tokens/palette';

type FaceLook = { fill: string; ink: string; shadow: string };

/** Colours of a button's face. At rest, its shadow is the solid edge that it sinks onto. */
export function faceLook(
  primary: boolean,
  destructive: boolean,
  disabled: boolean,
  pressed: boolean,
): FaceLook {
  if (!primary) {
    const ink = destructive ? colors.danger : colors.text;
    return {
      fill: colors.surfaceMuted,
      ink: disabled ? colors.textMuted : ink,
      shadow: pressed ? depth.keySecondaryPressed : depth.keySecondary,
    };
  }
  if (disabled) {
    return { fill: colors.surfaceMuted, ink: colors.textMuted, shadow: depth.keyPrimaryIdle };
  }
  if (destructive) {
    return {
      fill: colors.danger,
      ink: colors.bg,
      shadow: pressed ? depth.keyPrimaryPressed : depth.keyDanger,
    };
  }
  return {
    fill: colors.action,
    ink: colors.onAction,
    shadow: pressed ? depth.keyPrimaryPressed : depth.keyPrimary,
  };
}
