export type WeatherCondition =
  | 'CLEAR'
  | 'CLOUDY'
  | 'FOG'
  | 'DRIZZLE'
  | 'RAIN'
  | 'HEAVY_RAIN'
  | 'SNOW'
  | 'THUNDERSTORM'
  | 'UNKNOWN';

export type WeatherNow = { condition: WeatherCondition; temperatureC: number | null };
