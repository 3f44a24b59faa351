import { memo, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import type { WeatherNow } from '@/contract/weather';
import { soundUiTick } from '@/foundation/sounds';
import { MeasuredCopy } from '@/foundation/ui/MeasuredCopy';
import { Press } from '@/foundation/ui/Press';
import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { Text } from '@/foundation/ui/Text';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { useLang } from '@/i18n/localeStore';
import { openExternalUrl } from '@/journal/externalUrlActions';
import { config } from '@/platform/config';
import { LookGlyph } from '@/scanner/LookGlyph';
import { mapHud, space, weatherChip } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { useFrozen } from '../explore/useFrozenDuringScan';
import { useWeatherNow } from '../explore/weatherNowStore';
import { HudPlate } from './HudPlate';
import { hudChip } from './hudChip';
import { closeHudHint, toggleHudHint, useHudHint } from './hudHintStore';
import { WEATHER_ICON_CHIP } from './rowGeometry';
import { useHudScale } from './useHudScale';
import {
  plateEffect,
  type WeatherChipKind,
  weatherChipGlyph,
  weatherChipKind,
  weatherChipTemp,
} from './weatherChip';

/** Lets the parent close the weather plate. */
export type WeatherChipHandle = { close: () => void };

type Props = {
  ref?: Ref<WeatherChipHandle>;
  showTemp: boolean;
  /** Width that the temperature adds to the chip; 0 without one. */
  onTempWidth: (width: number) => void;
};

/** The current weather, if it affects the points nearby. A tap explains the effect. */
export const MapWeatherChip = memo(function MapWeatherChip({ ref, ...props }: Props) {
  useImperativeHandle(ref, () => ({ close: () => closeHudHint('weather') }), []);
  const weather = useWeatherNow();
  const current = weatherChipKind(weather) ? weather : null;
  const { shown, opacity } = useFadingContent(current);
  if (!shown) return null;
  return (
    <Animated.View aria-hidden={!current} style={[{ opacity }, !current && styles.leaving]}>
      <WeatherChip {...props} weather={shown} />
    </Animated.View>
  );
});

type ChipProps = Omit<Props, 'ref'> & { weather: WeatherNow };

function WeatherChip({ weather, showTemp, onTempWidth }: ChipProps) {
  const { t } = useTranslation();
  const lang = useLang();
  const open = useHudHint((hints) => hints.open === 'weather');
  const letters = scaleTextStyle(type.tag, useHudScale());
  const [width, setWidth] = useState(0);
  const kind = weatherChipKind(weather);
  const temp = weatherChipTemp(weather.temperatureC, lang);

  const added = temp && width > 0 ? space.xs + Math.ceil(width) : 0;
  useEffect(() => onTempWidth(added), [added, onTempWidth]);

  if (!kind) return null;
  const label = plateEffect(t, kind, weather.temperatureC, lang);
  return (
    <Press
      label={t('weather.chip.a11y', { label })}
      aria-expanded={open}
      drawnHeight={mapHud.chipHeight}
      drawnWidth={WEATHER_ICON_CHIP}
      onPress={() => toggleHudHint('weather')}
    >
      <View style={[hudChip.chip, styles.chip]}>
        <WeatherGlyph kind={kind} />
        {temp && showTemp && (
          <Text fixed numberOfLines={1} style={[letters, styles.temp]}>
            {temp}
          </Text>
        )}
        {temp && (
          <MeasuredCopy style={letters} onSize={({ width: now }) => setWidth(now)}>
            {temp}
          </MeasuredCopy>
        )}
      </View>
    </Press>
  );
}

const WeatherGlyph = ({ kind }: { kind: WeatherChipKind }) => (
  <LookGlyph glyph={weatherChipGlyph(kind)} size={weatherChip.icon} color={colors.text} />
);

export const WeatherPlate = memo(function WeatherPlate({ top }: { top: number }) {
  const { t } = useTranslation();
  const lang = useLang();
  const current = useWeatherNow();
  const isGone = weatherChipKind(current) === null;
  useEffect(() => {
    if (isGone) closeHudHint('weather');
  }, [isGone]);
  // The plate still shows the last weather while it fades out.
  const weather = useFrozen(current, isGone);
  const kind = weatherChipKind(weather);
  if (!kind || !weather) return null;
  return (
    <HudPlate
      hint="weather"
      top={top}
      holdMs={weatherChip.holdMs}
      title={t('weather.sheet.title')}
      lines={[plateEffect(t, kind, weather.temperatureC, lang)]}
    >
      <Press
        role="link"
        label={t('weather.sheet.attributionOpen')}
        style={styles.source}
        onPress={() => {
          soundUiTick();
          void openExternalUrl(config.weatherSiteUrl);
        }}
      >
        <Text style={styles.credit}>{t('weather.sheet.attribution')}</Text>
      </Press>
    </HudPlate>
  );
});

const styles = StyleSheet.create({
  leaving: { position: 'absolute', right: 0, pointerEvents: 'none' },
  chip: { gap: space.xs },
  temp: { color: colors.text },
  source: { alignSelf: 'flex-start', paddingHorizontal: space.md },
  credit: { ...type.attribution, color: colors.textMuted },
});
