import { findBottomInset } from '@/tokens/dock';
import { eventScreen, keySlot, keySlotSm, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { posterAspect } from '@/tokens/posterTokens';
import { invite, onboarding } from '@/tokens/screens';

type Size = { width: number; height: number };

/** Positions in layout pixels from the top; `footerBottom` is from the bottom. */
export type OnboardingFrameLayout = {
  titleTop: number;
  titleHeight: number;
  sceneTop: number;
  sceneHeight: number;
  /** Lower than the other pictures, to leave space for the line about a gift or invite. */
  fanSceneHeight: number;
  inviteLineTop: number;
  inviteLineHeight: number;
  bodyTop: number;
  bodyHeight: number;
  footerBottom: number;
  keyTop: number;
};

/** The same layout for all steps, so that texts, pictures and buttons do not move. */
export function onboardingFrame(
  window: Size,
  insets: { top: number; bottom: number },
  fontScale: number,
): OnboardingFrameLayout {
  const scale = Math.max(fontScale, 1);
  const titleTop = insets.top + eventScreen.top;
  const titleHeight = onboarding.titleLines * lineHeight.display;
  const footerBottom = findBottomInset(insets.bottom);
  const keyTop = window.height - footerBottom - keySlotSm - eventScreen.keysGap - keySlot;
  const titleBottom = titleTop + titleHeight;
  const bodyBottom = keyTop - onboarding.gap;
  const fullBody = Math.ceil(onboarding.bodyLines * lineHeight.subtitle * scale);
  // In a split screen, the text shrinks to what is left below the title.
  const bodyHeight = Math.max(0, Math.min(fullBody, bodyBottom - titleBottom));
  const bodyTop = bodyBottom - bodyHeight;
  const sceneTop = titleBottom + onboarding.gap;
  const sceneHeight = Math.max(0, bodyTop - onboarding.gap - sceneTop);
  const inviteLineHeight = Math.ceil(
    2 * invite.onboardLine.padY + (lineHeight.body + lineHeight.caption) * scale,
  );
  return {
    titleTop,
    titleHeight,
    sceneTop,
    sceneHeight,
    fanSceneHeight: Math.max(0, sceneHeight - onboarding.gap - inviteLineHeight),
    inviteLineTop: Math.max(titleBottom, sceneTop + sceneHeight - inviteLineHeight),
    inviteLineHeight,
    bodyTop,
    bodyHeight,
    footerBottom,
    keyTop,
  };
}

/** Width of one card at which the whole fan fits. */
export function fanPosterWidth(windowWidth: number, fanSceneHeight: number): number {
  const byHeight = Math.floor(fanSceneHeight / posterAspect);
  const byWidth = Math.floor((windowWidth - 2 * space.lg) / onboarding.fan.spanRatio);
  return Math.max(0, Math.min(byHeight, byWidth));
}

const between = (windowWidth: number) => windowWidth - 2 * eventScreen.gutter;

export function radarDiameter(windowWidth: number, sceneHeight: number): number {
  const room = Math.min(sceneHeight, between(windowWidth));
  return Math.max(0, Math.floor(room * onboarding.radar.sizeRatio));
}

export function placeWindowSize(windowWidth: number, sceneHeight: number): Size {
  const width = Math.max(0, between(windowWidth));
  const tallest = width * onboarding.window.maxAspect;
  return { width, height: Math.max(0, Math.floor(Math.min(sceneHeight, tallest))) };
}
