import { monotonicNow } from '@/platform/clock/clock';
import { type HapticStyle, haptics } from '@/platform/haptics/haptics';

// One function per event of the game. They return immediately and never throw.

const ROUTE_CHECK_MS = 2000;
const CLEAN_PASS_QUALITY = 0.85;
const DOUBLE_GAP_MS = 110;

let checkedAt = 0;
let silenced = false;

export const hapticPointReady = () => impact('medium');
export const hapticScanStart = () => impact('light');
export const hapticScanLatch = () => impact('medium');
export const hapticScanSuccess = () => impact('medium');
export const hapticScanMiss = () => impact('light');
export const hapticFifthDouble = (delayMs: number) => {
  impact('medium');
  setTimeout(() => impact('heavy'), delayMs);
};
export const hapticPartSnap = () => impact('light');
export const hapticGameNameChosen = () => impact('light');
export const hapticBadgeUp = () => impact('medium');
export const hapticSweepPass = (quality = 1) =>
  impact(quality < CLEAN_PASS_QUALITY ? 'soft' : 'light');
export const hapticSweepFix = () => impact('heavy');
export const hapticSweepTick = () => tick(haptics.frequentTick ?? haptics.selection);
export const hapticCelebrateTick = () => tick(haptics.selection);
export const hapticCelebrateMedium = () => impact('medium');
export const hapticCelebrateSuccess = () => {
  if (!mediaRoute() && haptics.success && play(haptics.success)) return;
  impact('medium');
  setTimeout(() => impact('medium'), DOUBLE_GAP_MS);
};

function impact(style: HapticStyle): void {
  const route = mediaRoute() ?? haptics;
  play(() => route.impact?.(style));
}

function tick(usual: (() => void) | null): void {
  const media = mediaRoute();
  play(() => (media ? media.tick() : usual?.()));
}

/**
 * The app's own vibration, used while touch feedback is disabled in the phone's settings; otherwise
 * null.
 */
function mediaRoute() {
  const { media } = haptics;
  if (!media) return null;
  const now = monotonicNow();
  if (checkedAt === 0 || now - checkedAt > ROUTE_CHECK_MS) {
    checkedAt = now;
    silenced = false;
    play(() => {
      silenced = media.isTouchHapticsSilenced();
    });
  }
  return silenced ? media : null;
}

function play(feedback: () => void): boolean {
  try {
    feedback();
    return true;
  } catch {
    return false;
  }
}
