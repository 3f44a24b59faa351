import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/tokens/palette';
import { posterGeom } from '@/tokens/posterTokens';
import { PlateShape } from './poster/PlateShape';
import { posterHeight, posterPlateLayout, posterPresetFor } from './posterGeometry';

export const CardPosterSkeleton = memo(function CardPosterSkeleton({ width }: { width: number }) {
  const { top } = posterPlateLayout(width, posterPresetFor(width));
  return (
    <View
      style={[
        styles.card,
        { width, height: posterHeight(width), borderRadius: posterGeom.cornerRadius * width },
      ]}
    >
      <View style={{ marginTop: top }}>
        <PlateShape width={width} fill={colors.surface} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { overflow: 'hidden', backgroundColor: colors.surfaceMuted },
});
