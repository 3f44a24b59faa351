import type { WeatherNow } from '@/contract/weather';
import { createPhoneStore } from '@/foundation/phoneStore';
import { monotonicNow } from '@/platform/clock/clock';

/** How long the last weather is used when responses contain none. */
const WEATHER_KEEP_MS = 30 * 60_000;

type Held = { weather: WeatherNow | null; receivedAt: number };

type WeatherNowState = Held & {
  /** Call this with the weather of each map response, or null. */
  noteMapResponse: (weather: WeatherNow | null | undefined) => void;
};

const none: Held = { weather: null, receivedAt: 0 };

export function mergeWeatherNow(
  held: Held,
  weather: WeatherNow | null | undefined,
  nowMs: number,
): Held {
  if (weather) return { weather, receivedAt: nowMs };
  return held.weather && nowMs - held.receivedAt < WEATHER_KEEP_MS ? held : none;
}

export const useWeatherNowStore = createPhoneStore<WeatherNowState>()((set) => ({
  ...none,
  noteMapResponse: (weather) =>
    set((held) => {
      const { weather: kept, receivedAt } = mergeWeatherNow(held, weather, monotonicNow());
      return kept === held.weather && receivedAt === held.receivedAt
        ? held
        : { weather: kept, receivedAt };
    }),
}));

export const useWeatherNow = () => useWeatherNowStore((state) => state.weather);
