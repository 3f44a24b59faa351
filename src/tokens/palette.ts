import type { TextStyle } from 'react-native';
import { keyCap } from './keyCap';

/** Colours by role. Roles with the same value are separate, so that each can be changed alone. */
export const colors = {
  bg: '#14100c',
  surface: '#231e19',
  surfaceMuted: '#2f2923',
  surfaceHigh: '#3b342d',
  border: '#2b2722',
  borderStrong: '#3f3b35',
  text: '#fbf5ea',
  textMuted: '#bfb3a2',
  textDim: '#9c9080',
  textBody: '#ede4d6',
  accent: '#fbf5ea',
  mapLineAccent: '#6ff2c4',
  action: '#6ff2c4',
  actionEdge: '#2fae84',
  onAction: '#0b2a20',
  keyEdge: '#0a0705',
  crustFilm: '#0a0705',
  danger: '#ff9a8a',
  dangerEdge: '#c25e50',
  warn: '#ffb18a',
  white: '#fff',
  progressTrack: 'rgba(251, 245, 234, 0.10)',
  controlActiveFill: 'rgba(251, 245, 234, 0.10)',
  scrim: 'rgba(8, 6, 4, 0.72)',
  plate: '#191511',
  silhouetteShadow: '#786c60',
  hatchLine: 'rgba(191, 179, 162, 0.10)',
  hairline: 'rgba(191, 179, 162, 0.18)',
  dashBorder: 'rgba(191, 179, 162, 0.42)',
  hatchPlate: 'rgba(200, 210, 236, 0.18)',
  plateKnockout: '#14100c',
  confirmedInk: '#efc98a',
  onConfirmed: '#14100c',
  inferredInk: '#8fa3c8',
  noDataInk: '#92887a',
  badgeFieldEmpty: '#0e0b08',
  badgeGlyphDim: 'rgba(191, 179, 162, 0.43)',
  badgeBodyTop: '#85f4cd',
  badgeGloss: 'rgba(255, 255, 255, 0.16)',
  mapMarkerScrim: 'rgba(20, 16, 12, 0.6)',
  mapMarkerHalo: '#14100c',
  mapMarkerShadow: 'rgba(0, 0, 0, 0.45)',
  mapReadInk: '#555049',
  mapOpenInk: '#fbf5ea',
  sheetHandle: '#797167',
  mapOverlayPlate: 'rgba(20, 16, 12, 0.82)',
  mapGlyphOnFill: '#14100c',
  mapGlyphOnRead: '#ede4d6',
  mapTargetGlow: 'rgba(111, 242, 196, 0.22)',
  mapPlayerHalo: 'rgba(111, 242, 196, 0.25)',
  mapTextHalo: 'rgba(20, 16, 12, 0.9)',
  mapHintGround: 'rgba(20, 16, 12, 0.8)',
  mapHintGroundEnd: 'rgba(20, 16, 12, 0)',
  sweepCore: '#FFFFFF',
  sweepInk: '#6FF2C4',
  sweepInkBright: '#b0f8df',
  sweepRim: '#9c9080',
  sectionDark: '#1A2130',
  sweepNoise: 'rgba(232, 236, 255, 0.45)',
  shiftWarm: '#C08A4A',
  shiftCold: '#5A7CA8',
  shiftGreen: '#5F7A62',
  shiftDarker: '#0B1020',
  shiftLighter: '#E8ECFF',
  cellShadowInk: '#7a7369',
  xpFill: '#fbf5ea',
  xpTrack: '#3b342d',
  stickerEdge: '#fbf5ea',
};

/** Google's own colours for its sign-in button. */
export const googleBrand = {
  fill: '#ffffff',
  stroke: '#747775',
  pressed: '#f2f2f2',
  text: '#1f1f1f',
};

const hardEdge = (height: number, color: string) => `0px ${height}px 0px ${color}`;
const keyShadow = '0px 10px 18px rgba(0, 0, 0, 0.35)';

/** Values for `boxShadow`. */
export const depth = {
  raised: '0px 6px 16px rgba(0, 0, 0, 0.40)',
  sheet: '0px -6px 20px rgba(0, 0, 0, 0.40)',
  modal: '0px 16px 36px rgba(0, 0, 0, 0.50)',
  keyPrimary: `${hardEdge(keyCap.edge, colors.actionEdge)}, ${keyShadow}`,
  keyPrimaryPressed: '0px 2px 6px rgba(0, 0, 0, 0.35)',
  keyPrimaryIdle: hardEdge(keyCap.edge, colors.keyEdge),
  keyDanger: `${hardEdge(keyCap.edge, colors.dangerEdge)}, ${keyShadow}`,
  keySecondary: hardEdge(keyCap.edgeSm, colors.keyEdge),
  // A zero shadow instead of none, so that a button's shadow can be animated.
  keySecondaryPressed: '0px 0px 0px rgba(0, 0, 0, 0)',
  badge: '0px 3px 6px rgba(0, 0, 0, 0.35)',
  badgeNest: 'inset 0px 2px 4px rgba(0, 0, 0, 0.55)',
};

export const font = {
  medium: 'Manrope-Medium',
  bold: 'Manrope-Bold',
  extraBold: 'Manrope-ExtraBold',
};
export const fontMono = 'monospace';
export const fontSerif = 'serif';

export const fontSize = {
  display: 30,
  title: 22,
  subtitle: 17,
  body: 15,
  bodyStrong: 15,
  caption: 13,
  micro: 12,
  button: 18,
  buttonCaps: 18,
  buttonSm: 16,
  tab: 12,
  tag: 13,
  counter: 18,
  counterLg: 30,
  readout: 15,
  readoutSm: 13,
  readoutLg: 20,
  tick: 11,
  attribution: 10,
};

export const lineHeight = {
  display: 36,
  title: 28,
  subtitle: 22,
  body: 22,
  bodyStrong: 22,
  caption: 18,
  micro: 16,
  button: 24,
  buttonCaps: 24,
  buttonSm: 22,
  tab: 16,
  tag: 16,
  counter: 24,
  counterLg: 36,
  readout: 20,
  readoutSm: 17,
  readoutLg: 24,
  tick: 13,
  attribution: 13,
};

const textStyle = (fontFamily: string, role: keyof typeof fontSize) => ({
  fontFamily,
  fontSize: fontSize[role],
  lineHeight: lineHeight[role],
});
const tabularDigits: { fontVariant: TextStyle['fontVariant'] } = { fontVariant: ['tabular-nums'] };

/** Text styles by role: spread one, then add a colour. */
export const type = {
  display: textStyle(font.extraBold, 'display'),
  title: textStyle(font.extraBold, 'title'),
  subtitle: textStyle(font.bold, 'subtitle'),
  body: textStyle(font.medium, 'body'),
  bodyStrong: textStyle(font.bold, 'bodyStrong'),
  caption: textStyle(font.medium, 'caption'),
  micro: { ...textStyle(font.bold, 'micro'), letterSpacing: 0.6 },
  button: textStyle(font.extraBold, 'button'),
  buttonCaps: { ...textStyle(font.extraBold, 'buttonCaps'), letterSpacing: 0.5 },
  buttonSm: textStyle(font.bold, 'buttonSm'),
  tab: textStyle(font.bold, 'tab'),
  tag: { ...textStyle(font.extraBold, 'tag'), letterSpacing: 0.4 },
  counter: { ...textStyle(font.extraBold, 'counter'), ...tabularDigits },
  counterLg: { ...textStyle(font.extraBold, 'counterLg'), ...tabularDigits },
  readout: { ...textStyle(fontMono, 'readout'), ...tabularDigits },
  readoutSm: { ...textStyle(fontMono, 'readoutSm'), ...tabularDigits },
  readoutLg: { ...textStyle(fontMono, 'readoutLg'), ...tabularDigits },
  tick: textStyle(fontMono, 'tick'),
  attribution: textStyle(font.medium, 'attribution'),
};
