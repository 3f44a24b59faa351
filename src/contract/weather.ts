import { type Infer, number, object, oneOf } from './schema.ts';

const weatherCondition = oneOf(
  'CLEAR',
  'CLOUDY',
  'FOG',
  'DRIZZLE',
  'RAIN',
  'HEAVY_RAIN',
  'SNOW',
  'THUNDERSTORM',
  'UNKNOWN',
);
export type WeatherCondition = Infer<typeof weatherCondition>;

export const weatherNow = object({
  condition: weatherCondition.orUnknown.default('UNKNOWN'),
  temperatureC: number.orNull,
});
export type WeatherNow = Infer<typeof weatherNow>;
