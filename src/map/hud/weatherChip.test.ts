import type { WeatherCondition } from '@/contract/weather';
import { i18n } from '@/i18n/i18n';
import { plateEffect, weatherChipKind, weatherChipTemp } from './weatherChip';

it.each<[WeatherCondition | 'HAIL', number | null, string | null]>([
  ['RAIN', 12.4, 'rain'],
  ['THUNDERSTORM', 20, 'rain'],
  ['SNOW', -3, 'snow'],
  ['FOG', null, 'fog'],
  ['CLEAR', -2, 'frost'],
  ['CLEAR', 0, null],
  ['CLOUDY', null, null],
  ['HAIL', 5, null],
])('%s at %s °C is shown as %s', (condition, temperatureC, kind) => {
  expect(weatherChipKind({ condition: condition as WeatherCondition, temperatureC })).toBe(kind);
});

it.each([
  [12.4, '12°', 'Frost, 12 °C · uncovers something new at points'],
  [-0.4, '0°', 'Frost, 0 °C · uncovers something new at points'],
  [-2.6, '-3°', 'Frost, -3 °C · uncovers something new at points'],
  [null, null, 'Frost'],
])('%s °C reads %s', async (temperatureC, chip, plate) => {
  await i18n.changeLanguage('en');
  expect(weatherChipTemp(temperatureC, 'en')).toBe(chip);
  expect(plateEffect(i18n.t, 'frost', temperatureC, 'en')).toBe(plate);
});
