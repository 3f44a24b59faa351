import { useCallback, useEffect, useState } from 'react';
import type { WeatherCondition } from '@/contract/weather';
import { askServer } from './askServer.web';
import { Choice } from './Choice.web';

type World = {
  now: string;
  weather: { condition: WeatherCondition } | null;
  update: string | null;
};

const weathers: Partial<Record<WeatherCondition | 'OWN', string>> = {
  OWN: 'Automatic',
  CLEAR: 'Clear',
  CLOUDY: 'Cloudy',
  FOG: 'Fog',
  DRIZZLE: 'Drizzle',
  RAIN: 'Rain',
  HEAVY_RAIN: 'Heavy rain',
  SNOW: 'Snow',
  THUNDERSTORM: 'Thunderstorm',
};
/**
 * Versions that the simulated download site can offer. `server/dev/madeUpPackages.ts` creates them.
 */
const updates = {
  none: 'None',
  good: 'Newer version',
  short: 'One byte missing',
  changed: 'One byte changed',
  endless: 'Endless download',
  older: 'Older version',
  foreign: 'Another app',
  forged: 'Wrong signature',
};
const leaps = { '1 hour': 1, '6 hours': 6, '1 day': 24, '1 week': 168 };
const timeFormat = {
  weekday: 'short',
  day: 'numeric',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
} as const;

/** The player can open each of these after the first find. */
const presents = {
  'Gift by link': 'link',
  'Gift from a friend': 'friend',
  'Trade (with account)': 'trade',
};

/**
 * Weather and time of the game world. Reloads the app after a change, so that all screens show it.
 */
export function WorldControls() {
  const [world, setWorld] = useState<World | null>(null);
  const [fault, setFault] = useState('');
  const note = useCallback((error: Error) => setFault(error.message), []);
  useEffect(() => {
    askServer('world').then((answer) => setWorld(answer as World), note);
  }, [note]);
  const change = (path: string, body: object) =>
    askServer(path, body).then(() => window.location.reload(), note);

  const give = (way: string) =>
    askServer('player', { present: { way } }).then((answer) => {
      const { code } = answer as { code?: string };
      window.location.assign(code ? `/g/${code}` : '/');
    }, note);

  return (
    <section className="world">
      <h2>{world ? new Date(world.now).toLocaleString('en-GB', timeFormat) : 'World'}</h2>
      <div className="keys">
        {Object.entries(leaps).map(([name, hours]) => (
          <button
            key={name}
            type="button"
            aria-label={`${name} later`}
            onClick={() => change('clock', { hours })}
          >
            +{name}
          </button>
        ))}
      </div>
      <Choice
        label="Weather"
        value={world?.weather?.condition ?? 'OWN'}
        options={weathers}
        onChange={(picked) => change('weather', { condition: picked === 'OWN' ? null : picked })}
      />
      <div className="keys">
        {Object.entries(presents).map(([name, way]) => (
          <button key={name} type="button" onClick={() => give(way)}>
            {name}
          </button>
        ))}
      </div>
      <Choice
        label="App update"
        value={(world?.update ?? 'none') as keyof typeof updates}
        options={updates}
        onChange={(picked) => change('update', { offered: picked === 'none' ? null : picked })}
      />
      {fault && <p role="alert">{fault}</p>}
    </section>
  );
}
