import { useEffect, useState } from 'react';
import { phoneState } from '../phone/phoneState.web';

const clockFormat = { hour: '2-digit', minute: '2-digit', hour12: false } as const;
const minuteMs = 60_000;

function useClock(): string {
  const [now, setNow] = useState(() => Date.now());
  useEffect(() => {
    const timer = setTimeout(() => setNow(Date.now()), minuteMs - (now % minuteMs));
    return () => clearTimeout(timer);
  }, [now]);
  return new Date(now).toLocaleTimeString('en-GB', clockFormat);
}

/** Simulates Android's status and navigation bars, which cover the app's upper and lower edge. */
export function PhoneBars() {
  const clock = useClock();
  return (
    <>
      <div className="bar status" aria-hidden="true">
        <span>{clock}</span>
        <svg aria-hidden="true" viewBox="0 0 44 14" width="44" height="14">
          <path d="M1 13 13 1v12z" />
          <path d="M20 2h17a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H20a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2zm20 3h2v4h-2z" />
        </svg>
      </div>
      <button
        type="button"
        className="bar home"
        aria-label="Home screen"
        onClick={() => phoneState.set({ away: true })}
      />
    </>
  );
}
