import { memo, type Ref, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { useGoal } from '@/goal/whereToLookQuery';
import { mapHud, screenGutter } from '@/tokens/layout';
import { homeCall } from '@/tokens/screens';
import { useWeatherNowStore } from '../explore/weatherNowStore';
import { useHudHint } from './hudHintStore';
import { MapAlbumChip, noAlbum } from './MapAlbumChip';
import { MapGoalChip } from './MapGoalChip';
import { MapWeatherChip, type WeatherChipHandle } from './MapWeatherChip';
import { WEATHER_ICON_CHIP, weatherShowsTemp } from './rowGeometry';
import { weatherChipKind } from './weatherChip';

type Props = { top: number; weatherRef: Ref<WeatherChipHandle> };

/**
 * The second row of the head-up display. Distributes its width to the chips, and hides while an
 * explanation of the first row covers it.
 */
export const HudChips = memo(function HudChips({ top, weatherRef }: Props) {
  const covered = useHudHint(({ open }) => open !== null && open !== 'weather');
  const [total, setTotal] = useState(0);
  const [album, setAlbum] = useState(noAlbum);
  const [weatherTemp, setWeatherTemp] = useState(0);
  const hasWeather = useWeatherNowStore(({ weather }) => weatherChipKind(weather) !== null);

  const target = useGoal();
  const fading = useFadingContent(target);
  const goal = fading.shown ? homeCall.goal.side : 0;
  const weatherIcon = hasWeather ? WEATHER_ICON_CHIP : 0;
  const showTemp = weatherShowsTemp({ ...album, total, goal, weatherIcon, weatherTemp });
  const weather = hasWeather ? weatherIcon + (showTemp ? weatherTemp : 0) + mapHud.gap : 0;
  return (
    <Animated.View
      aria-hidden={covered}
      style={[styles.row, { top, opacity: useFadeOn(!covered) }, covered && styles.covered]}
      onLayout={({ nativeEvent }) => setTotal(nativeEvent.layout.width)}
    >
      <View style={styles.left}>
        <ErrorBoundaryPerChild>
          <MapAlbumChip row={Math.max(0, total - weather)} goal={goal} onMeasure={setAlbum} />
          <MapGoalChip target={target} {...fading} field={total} />
        </ErrorBoundaryPerChild>
      </View>
      <MapWeatherChip ref={weatherRef} showTemp={showTemp} onTempWidth={setWeatherTemp} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    height: mapHud.chipHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: mapHud.gap,
    pointerEvents: 'box-none',
  },
  covered: { pointerEvents: 'none' },
  left: { flexDirection: 'row', gap: mapHud.gap, pointerEvents: 'box-none' },
});
