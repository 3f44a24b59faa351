import { memo } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { scanCharge } from '@/tokens/sweep';

const { core, ray, rayGap, rays: rayCount, rayStroke, outer } = scanCharge.star;

/** The round line caps are part of the rays' length. */
const raysPath = Array.from({ length: rayCount }, (_, index) => {
  const angle = (index / rayCount) * 2 * Math.PI;
  const at = (distance: number) =>
    [Math.sin(angle), -Math.cos(angle)].map((part) => outer / 2 + part * distance).join(' ');
  const from = core / 2 + rayGap + rayStroke / 2;
  return `M${at(from)}L${at(from + ray - rayStroke)}`;
}).join('');

const rays = (color: string) => (
  <Path d={raysPath} stroke={color} strokeWidth={rayStroke} strokeLinecap="round" />
);

type Props = { size: number; color: string };

export const ScanChargeRays = memo(function ScanChargeRays({ size, color }: Props) {
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${outer} ${outer}`}>
      {rays(color)}
    </Svg>
  );
});

/** The star of the scan charge as an icon. */
export const ScanChargeStar = memo(function ScanChargeStar({ size, color }: Props) {
  return (
    <View aria-hidden style={{ pointerEvents: 'none' }}>
      <Svg width={size} height={size} viewBox={`0 0 ${outer} ${outer}`}>
        {rays(color)}
        <Circle cx={outer / 2} cy={outer / 2} r={core / 2} fill={color} />
      </Svg>
    </View>
  );
});
