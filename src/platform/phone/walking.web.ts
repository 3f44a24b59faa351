import { offsetByMetres } from '../location/metresBetween';
import { phoneState } from './phoneState.web';

export const walkStepM = 4;
export const runStepM = 20;
const stepMs = 200;

const arrows: Record<string, { east: number; north: number }> = {
  ArrowUp: { east: 0, north: 1 },
  ArrowRight: { east: 1, north: 0 },
  ArrowDown: { east: 0, north: -1 },
  ArrowLeft: { east: -1, north: 0 },
};

function takeStep(bearingDeg: number, metres: number): void {
  if (metres === 0) return;
  const { fix } = phoneState.get();
  const bearing = (bearingDeg * Math.PI) / 180;
  const way = { eastM: Math.sin(bearing) * metres, northM: Math.cos(bearing) * metres };
  phoneState.set({
    fix: { ...fix, ...offsetByMetres(fix, way), headingDeg: Math.round(bearingDeg + 360) % 360 },
  });
}

let walking: ReturnType<typeof setInterval> | undefined;

/** Walks until `stopWalking`. `step` is called before each step, so the direction may change. */
export function startWalking(step: () => { bearingDeg: number; metres: number }): void {
  stopWalking();
  const go = () => {
    const { bearingDeg, metres } = step();
    takeStep(bearingDeg, metres);
  };
  go();
  walking = setInterval(go, stepMs);
}

export function stopWalking(): void {
  clearInterval(walking);
  walking = undefined;
}

/** True if the focused control, such as a text field or a slider, uses the arrow keys itself. */
function isForControl(target: EventTarget | null): boolean {
  const roles = ['slider', 'radio', 'menuitem', 'listbox'].map((role) => `[role=${role}]`);
  const controls = `input, textarea, select, [contenteditable], ${roles.join()}`;
  return (target as Element | null)?.closest?.(controls) != null;
}

/** Arrow keys walk, with Shift they run. Two keys together walk diagonally. */
export function walkWithArrowKeys(page: Window): void {
  const held = new Set<string>();
  let running = false;
  const step = () => {
    let east = 0;
    let north = 0;
    for (const key of held) {
      east += arrows[key]?.east ?? 0;
      north += arrows[key]?.north ?? 0;
    }
    const metres = east === 0 && north === 0 ? 0 : running ? runStepM : walkStepM;
    return { bearingDeg: (Math.atan2(east, north) * 180) / Math.PI, metres };
  };
  const release = () => {
    if (held.size === 0) return;
    held.clear();
    stopWalking();
  };
  page.addEventListener(
    'keydown',
    (event) => {
      running = event.shiftKey;
      if (!arrows[event.key] || event.altKey || event.ctrlKey || event.metaKey) return;
      if (isForControl(event.target)) return;
      event.preventDefault();
      event.stopPropagation();
      if (event.repeat || held.has(event.key)) return;
      held.add(event.key);
      startWalking(step);
    },
    true,
  );
  page.addEventListener(
    'keyup',
    (event) => {
      running = event.shiftKey;
      if (held.delete(event.key) && held.size === 0) stopWalking();
    },
    true,
  );
  page.addEventListener('blur', release);
}
