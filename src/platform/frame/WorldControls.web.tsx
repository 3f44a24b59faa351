import Constants from 'expo-constants';
import { useState } from 'react';

/** The local server's controls; another server has none. */
async function askServer(path: string, body: object): Promise<void> {
  const answer = await fetch(`${Constants.expoConfig?.extra?.apiUrl || ''}/dev/${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  if (!answer.ok) throw new Error(`The game server answered ${answer.status}`);
}

const leaps = { '1 hour': 1, '6 hours': 6, '1 day': 24, '1 week': 168 };

export function WorldControls() {
  const [fault, setFault] = useState('');
  const leap = (hours: number) =>
    askServer('clock', { hours }).then(
      () => window.location.reload(),
      (error: Error) => setFault(error.message),
    );
  return (
    <section className="world">
      <h2>Let time pass</h2>
      <div className="keys">
        {Object.entries(leaps).map(([name, hours]) => (
          <button key={name} type="button" onClick={() => leap(hours)}>
            {name}
          </button>
        ))}
      </div>
      {fault && <p role="alert">{fault}</p>}
    </section>
  );
}
