import { useWeatherNowStore } from './weatherNowStore';

test('keeps the last weather for half an hour if responses contain none', () => {
  jest.useFakeTimers({ now: new Date('2026-05-01T10:00:00Z') });
  const { noteMapResponse } = useWeatherNowStore.getState();
  const redrawn = jest.fn();
  useWeatherNowStore.subscribe(redrawn);
  const at = (time: string, weather?: Parameters<typeof noteMapResponse>[0]) => {
    jest.setSystemTime(new Date(`2026-05-01T${time}Z`));
    noteMapResponse(weather);
    return useWeatherNowStore.getState().weather;
  };
  const fog = { condition: 'FOG', temperatureC: 3 } as const;

  expect(at('10:00:00')).toBeNull();
  expect(redrawn).not.toHaveBeenCalled();
  expect(at('10:00:00', fog)).toBe(fog);
  expect(at('10:20:00', null)).toBe(fog);
  expect(at('10:29:59')).toBe(fog);
  expect(redrawn).toHaveBeenCalledTimes(1);
  expect(at('10:30:00')).toBeNull();
});
