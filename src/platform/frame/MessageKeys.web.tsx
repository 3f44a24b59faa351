import { useState } from 'react';
import { keptPushToken } from '../notifications/pushStream.web';
import { askServer } from './askServer.web';

/** The game server's push notifications. `server/dev/sendMessage.ts` has the same kinds. */
const messages = [
  { Walk: 'walkCall', 'Stone at home': 'homeCall', Trade: 'tradeReceived' },
  { Rain: 'washout', Frost: 'frostHeave', 'Low tide': 'lowTide' },
];

const wayOut = (fault: Error): string => {
  if (fault.message.includes('NO_DEVICES')) return 'Turn on notifications in the profile first.';
  return fault.message.includes('NO_POSITION')
    ? 'Open the map first: the server needs a position.'
    : fault.message;
};

/** Buttons that send a push notification to this phone immediately. */
export function MessageKeys() {
  const [fault, setFault] = useState('');
  const send = (kind: string) =>
    askServer('push', { kind, token: keptPushToken() ?? 'none' }).then(
      () => setFault(''),
      (error) => setFault(wayOut(error)),
    );
  return (
    <details>
      <summary>Push notifications</summary>
      {messages.map((row) => (
        <div key={Object.keys(row)[0]} className="keys">
          {Object.entries(row).map(([name, kind]) => (
            <button key={kind} type="button" onClick={() => send(kind)}>
              {name}
            </button>
          ))}
        </div>
      ))}
      {fault && <p role="alert">{fault}</p>}
    </details>
  );
}
