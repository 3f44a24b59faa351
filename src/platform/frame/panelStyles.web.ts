import { radius, space } from '@/tokens/layout';
import { colors, depth, font, fontMono, fontSize, lineHeight } from '@/tokens/palette';

const text = (family: string, role: keyof typeof fontSize) =>
  `font: ${fontSize[role]}px/${lineHeight[role]}px ${family}, sans-serif;`;

/**
 * Styles of the panel beside the simulated phone. The page's own style sheet positions the phone.
 */
export const panelStyles = `
#panel { color: ${colors.text}; ${text(font.medium, 'caption')} }
#panel h1 { margin: 0; ${text(font.extraBold, 'title')} }
#panel h2 { margin: 0; ${text(font.bold, 'bodyStrong')} }
#panel p { margin: ${space.xs}px 0 0; color: ${colors.textMuted}; }
#panel header { display: flex; align-items: center; padding: 0 0 ${space.lg}px ${space.xs}px; }
#panel header h1 { flex: 1; white-space: nowrap; }
#panel section, #panel details { margin-bottom: ${space.md}px; padding: ${space.lg}px;
  border-radius: ${radius.md}px; background: ${colors.surface}; }
#panel button, #panel select, #panel input:not([type=checkbox]) { box-sizing: border-box;
  border: 0; border-radius: ${radius.sm}px; background: ${colors.surfaceHigh}; color: inherit;
  ${text(font.bold, 'caption')} }
#panel button { padding: ${space.sm}px ${space.md}px; cursor: pointer; }
#panel button:hover { background: ${colors.borderStrong}; }
#panel button.quiet { background: none; color: ${colors.action}; }
#panel button.quiet:hover { background: ${colors.controlActiveFill}; }
#panel :focus-visible { outline: 2px solid ${colors.action}; outline-offset: 2px; }
#panel kbd { display: inline-grid; place-items: center; min-width: 22px; height: 22px;
  padding: 0 ${space.xs}px; box-sizing: border-box; border-radius: 6px; color: ${colors.text};
  background: ${colors.surfaceHigh}; box-shadow: 0 2px 0 ${colors.keyEdge};
  ${text(font.bold, 'tick')} }

#panel .walk { display: grid; grid-template-columns: auto 1fr; gap: ${space.lg}px;
  align-items: center; }
#panel .walk input { grid-column: 1 / -1; width: 100%; padding: ${space.sm}px ${space.md}px;
  background: ${colors.plate}; text-align: center; font-family: ${fontMono}; }
#panel .compass { width: 140px; height: 140px; cursor: pointer; touch-action: none;
  user-select: none; }
#panel .compass .face { fill: ${colors.plate}; stroke: ${colors.borderStrong}; }
#panel .compass:hover .face { stroke: ${colors.action}; }
#panel .compass .tick { stroke: ${colors.silhouetteShadow}; stroke-linecap: round; }
#panel .compass .tick.strong { stroke: ${colors.textMuted}; stroke-width: 2; }
#panel .compass text { fill: ${colors.textMuted}; text-anchor: middle;
  dominant-baseline: central; ${text(font.bold, 'caption')} }
#panel .compass .needle path { fill: ${colors.action}; }

#panel .keys { display: flex; gap: ${space.sm}px; margin-top: ${space.md}px; }
#panel .keys button { flex: auto; padding-inline: 2px; }

#panel summary { cursor: pointer; ${text(font.bold, 'bodyStrong')} }
#panel label { display: flex; align-items: center; justify-content: space-between;
  min-height: 36px; }
#panel label:first-of-type { margin-top: ${space.sm}px; }
#panel select { width: 136px; padding: ${space.xs}px ${space.sm}px; }
#panel .settings input[type=url] { width: 136px; padding: ${space.xs}px ${space.sm}px; }
#panel .settings input[type=checkbox] { appearance: none; width: 38px; height: 22px; margin: 0;
  border-radius: ${radius.pill}px; background: ${colors.surfaceHigh}; cursor: pointer; }
#panel .settings input[type=checkbox]::after { content: ''; display: block; width: 16px; height: 16px;
  margin: 3px; border-radius: 50%; background: ${colors.textMuted}; transition: translate 120ms; }
#panel .settings input:checked { background: ${colors.action}; }
#panel .settings input:checked::after { translate: 16px 0; background: ${colors.onAction}; }

#panel .latest ol { margin: ${space.sm}px 0 0; padding: 0; list-style: none; }
#panel .latest li { display: grid; grid-template-columns: 16px 1fr auto; gap: ${space.sm}px;
  padding: ${space.sm}px 0; border-top: 1px solid ${colors.border}; }
#panel .latest svg { margin-top: 1px; fill: ${colors.action}; }
#panel .latest b { font-family: ${font.bold}, sans-serif; font-weight: normal; }
#panel .latest p { margin: 0; overflow-wrap: anywhere; white-space: pre-line; }
#panel .latest time { color: ${colors.textDim}; font-variant-numeric: tabular-nums; }
#panel .latest button { margin-left: -${space.md}px; }

#phone .bar { position: absolute; left: 10px; right: 10px; }
#phone .status { top: 10px; display: flex; align-items: center; justify-content: space-between;
  height: 32px; padding: 0 28px; pointer-events: none; color: ${colors.text};
  ${text(font.bold, 'caption')} }
#phone .status path { fill: currentColor; }
#phone .status::after { content: ''; position: absolute; top: 10px; left: 50%; width: 12px;
  height: 12px; translate: -50% 0; border-radius: 50%; background: ${colors.keyEdge};
  box-shadow: ${depth.badgeNest}; }
#phone .home { left: 50%; right: auto; bottom: 10px; width: 140px; height: 20px; padding: 0;
  translate: -50% 0; border: 0; background: none; cursor: pointer; }
#phone .home::after { content: ''; position: absolute; left: 16px; right: 16px; bottom: 7px;
  height: 4px; border-radius: 2px; background: ${colors.textBody}; opacity: 0.8; }
`;
