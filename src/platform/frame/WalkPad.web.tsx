import { type PointerEvent, useEffect, useRef, useState } from 'react';
import { phoneState } from '../phone/phoneState.web';
import { runStepM, startWalking, stopWalking, walkStepM } from '../phone/walking.web';
import { usePhone } from './usePhone.web';

const half = 70;
const ticks = Array.from({ length: 24 }, (_, index) => index * 15);
const points = { N: 0, E: 90, S: 180, W: 270 };

/** Walks in the pressed direction while the compass is held. */
function Compass({ headingDeg }: { headingDeg: number }) {
  const aim = useRef({ bearingDeg: 0, metres: walkStepM });
  const take = (event: PointerEvent<SVGSVGElement>) => {
    const box = event.currentTarget.getBoundingClientRect();
    const east = event.clientX - box.left - box.width / 2;
    const south = event.clientY - box.top - box.height / 2;
    const bearingDeg = (Math.atan2(east, -south) * 180) / Math.PI;
    aim.current = { bearingDeg, metres: event.shiftKey ? runStepM : walkStepM };
  };
  return (
    <svg
      className="compass"
      viewBox={`${-half} ${-half} ${half * 2} ${half * 2}`}
      role="img"
      aria-label="Compass: press and hold to walk in that direction"
      onPointerDown={(event) => {
        event.currentTarget.setPointerCapture(event.pointerId);
        take(event);
        startWalking(() => aim.current);
      }}
      onPointerMove={take}
      onPointerUp={stopWalking}
      onPointerCancel={stopWalking}
    >
      <circle className="face" r={half - 1} />
      {ticks.map((angle) => (
        <path
          key={angle}
          className={angle % 45 === 0 ? 'tick strong' : 'tick'}
          d={`M0 ${8 - half}v5`}
          transform={`rotate(${angle})`}
        />
      ))}
      {Object.entries(points).map(([name, angle]) => (
        <text
          key={name}
          x={Math.sin((angle * Math.PI) / 180) * 46}
          y={-Math.cos((angle * Math.PI) / 180) * 46}
        >
          {name}
        </text>
      ))}
      <g className="needle" style={{ rotate: `${headingDeg}deg` }}>
        <path d="M0 -30 11 14 0 7 -11 14z" />
      </g>
    </svg>
  );
}

function PlaceField({ lat, lng }: { lat: number; lng: number }) {
  const place = `${lat.toFixed(5)}, ${lng.toFixed(5)}`;
  const [text, setText] = useState(place);
  useEffect(() => setText(place), [place]);
  const go = () => {
    const [toLat = Number.NaN, toLng = Number.NaN] = text.split(/[,;\s]+/).map(Number.parseFloat);
    const isPlace = Math.abs(toLat) <= 85 && Math.abs(toLng) <= 180;
    if (isPlace) phoneState.set({ fix: { ...phoneState.get().fix, lat: toLat, lng: toLng } });
    else setText(place);
  };
  return (
    <input
      aria-label="Latitude and longitude"
      value={text}
      spellCheck={false}
      onChange={(event) => setText(event.target.value)}
      onKeyDown={(event) => event.key === 'Enter' && go()}
      onBlur={() => setText(place)}
    />
  );
}

export function WalkPad() {
  const { fix } = usePhone();
  return (
    <section className="walk">
      <Compass headingDeg={fix.headingDeg ?? 0} />
      <div>
        <h2>Walk</h2>
        <p>
          <kbd>←</kbd> <kbd>↑</kbd> <kbd>↓</kbd> <kbd>→</kbd>
          <br />
          {walkStepM} m per step
        </p>
        <p>
          <kbd>Shift</kbd> to run
        </p>
      </div>
      <PlaceField lat={fix.lat} lng={fix.lng} />
    </section>
  );
}
