import { readFileSync } from 'node:fs';
import opentype, { type Font } from 'opentype.js';
import { StyleSheet, type TextStyle } from 'react-native';
import type { TestInstance, TestNode } from 'test-renderer';
import * as yoga from 'yoga-layout/load';
import { font as fonts } from '@/tokens/palette';

/** The smallest phone that the app supports. A layout pixel is three physical pixels. */
export const phone = { width: 360, height: 640, density: 3 };

/** A host component and its position on the screen. */
export type Box = {
  node: TestInstance;
  style: TextStyle;
  parent: Box | null;
  left: number;
  top: number;
  width: number;
  height: number;
};

const inPixels = (size: number) => Math.ceil(size * phone.density - 1e-4) / phone.density;
const styleOf = ({ props }: TestInstance): TextStyle => StyleSheet.flatten(props.style) ?? {};
const isView = (node: TestNode): node is TestInstance => typeof node !== 'string';

// --- Text, as `TextLayoutManager.kt` measures it

const fontFrom = (file: string): Font => {
  const { buffer } = new Uint8Array(readFileSync(`node_modules/${file}.ttf`));
  return opentype.parse(buffer);
};
const manrope = '@expo-google-fonts/manrope';
const icons = '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts';
const boldFont = fontFrom(`${manrope}/700Bold/Manrope_700Bold`);
const otherFonts: Record<string, Font> = {
  [fonts.medium]: fontFrom(`${manrope}/500Medium/Manrope_500Medium`),
  [fonts.extraBold]: fontFrom(`${manrope}/800ExtraBold/Manrope_800ExtraBold`),
  ionicons: fontFrom(`${icons}/Ionicons`),
  'material-community': fontFrom(`${icons}/MaterialCommunityIcons`),
};
const fontOf = ({ fontFamily = '' }: TextStyle) => otherFonts[fontFamily] ?? boldFont;
/** Width of every character in Android's "monospace" font, as a fraction of the font size. */
const monospaceAdvance = 0.6;

const widths = new Map<string, number>();
function widthOf(words: string, style: TextStyle) {
  const { fontFamily = '', fontSize = 0, letterSpacing = 0, fontVariant = [] } = style;
  // Tabular digits are all as wide as a 9.
  const drawn = fontVariant.includes('tabular-nums') ? words.replace(/\d/g, '9') : words;
  const key = `${fontFamily} ${drawn}`;
  let width = widths.get(key);
  if (width === undefined) {
    const isMono = fontFamily === 'monospace';
    width = isMono ? words.length * monospaceAdvance : fontOf(style).getAdvanceWidth(drawn, 1);
    widths.set(key, width);
  }
  return width * fontSize + words.length * letterSpacing;
}

function lineHeightOf(style: TextStyle): number {
  const { ascender, descender, unitsPerEm } = fontOf(style);
  const own = ((ascender - descender) / unitsPerEm) * (style.fontSize ?? 0);
  return inPixels(style.lineHeight ?? own);
}

type Piece = { text: string; style: TextStyle };

function piecesOf(node: TestInstance, around: TextStyle = {}): Piece[] {
  const style = { ...around, ...styleOf(node) };
  const { fontSize = 14, textTransform } = style;
  return node.children.flatMap((child) => {
    if (isView(child)) return piecesOf(child, style);
    const text = textTransform === 'uppercase' ? child.toUpperCase() : child;
    return { text, style: { ...style, fontSize: inPixels(fontSize) } };
  });
}

export const wordsOf = (node: TestInstance): string =>
  piecesOf(node)
    .map(({ text }) => text)
    .join('');

/** The lines of a text, and its longest word. A word that does not fit can break anywhere. */
export function measureText(node: TestInstance, available: number) {
  const room = Math.floor(available * phone.density + 0.01) / phone.density;
  const lineHeights = [0];
  let line = 0;
  let paragraph = 0;
  let widest = 0;
  let longestWord = 0;
  for (const { text, style } of piecesOf(node)) {
    const height = lineHeightOf(style);
    for (const word of text.split(/(?=\n)|(?<=[\n -])/)) {
      const drawn = widthOf(word.trimEnd(), style);
      const isBreak = word === '\n';
      if (isBreak || (line > 0 && line + drawn > room + 0.01)) {
        lineHeights.push(0);
        line = 0;
      }
      if (isBreak) paragraph = 0;
      lineHeights.push(Math.max(lineHeights.pop() ?? 0, height));
      widest = Math.max(widest, paragraph + drawn);
      longestWord = Math.max(longestWord, drawn);
      const width = isBreak ? 0 : widthOf(word, style);
      line += width;
      paragraph += width;
    }
  }
  const shown = lineHeights.slice(0, node.props.numberOfLines || undefined);
  return {
    // A text that wraps takes all the room, even if its lines are shorter.
    width: Math.min(room, inPixels(widest)),
    height: shown.reduce((sum, height) => sum + height, 0),
    lastLineHeight: shown.at(-1) ?? 0,
    lines: lineHeights.length,
    longestWord,
  };
}

// --- Styles

type Setter = (node: yoga.Node, value: never) => void;
const setters: Record<string, Setter> = {
  gap: (node, value) => node.setGap(yoga.Gutter.All, value),
  rowGap: (node, value) => node.setGap(yoga.Gutter.Row, value),
  columnGap: (node, value) => node.setGap(yoga.Gutter.Column, value),
};

const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);
for (const [name, edge] of Object.entries(yoga.Edge)) {
  if (typeof edge !== 'number') continue;
  const side = name === 'All' ? '' : name;
  setters[`margin${side}`] = (node, value) => node.setMargin(edge, value);
  setters[`padding${side}`] = (node, value) => node.setPadding(edge, value);
  setters[`border${side}Width`] = (node, value) => node.setBorder(edge, value);
  setters[side.toLowerCase() || 'inset'] = (node, value) => node.setPosition(edge, value);
}

const sizes = [
  ...['width', 'minWidth', 'maxWidth', 'height', 'minHeight', 'maxHeight'],
  ...['flex', 'flexGrow', 'flexShrink', 'flexBasis', 'aspectRatio'],
];
for (const name of sizes) {
  setters[name] = (node, value) => Reflect.get(node, `set${capital(name)}`).call(node, value);
}

const keywords = {
  AlignContent: yoga.Align,
  AlignItems: yoga.Align,
  AlignSelf: yoga.Align,
  JustifyContent: yoga.Justify,
  FlexDirection: yoga.FlexDirection,
  FlexWrap: yoga.Wrap,
  PositionType: yoga.PositionType,
  Overflow: yoga.Overflow,
  Display: yoga.Display,
};
for (const [name, values] of Object.entries(keywords)) {
  const style = name === 'PositionType' ? 'position' : name.charAt(0).toLowerCase() + name.slice(1);
  setters[style] = (node, value) => {
    // Turns 'flex-start' into `FlexStart`.
    const keyword = Reflect.get(values, String(value).split('-').map(capital).join(''));
    if (keyword !== undefined) Reflect.get(node, `set${name}`).call(node, keyword);
  };
}

function applyStyle(node: yoga.Node, style: TextStyle): void {
  for (const [name, value] of Object.entries(style)) {
    if (value !== undefined && value !== null) setters[name]?.(node, value as never);
  }
}

// --- Views

/** Native views with an intrinsic size. */
const ownStyles: Record<string, (props: Record<string, unknown>) => TextStyle> = {
  ActivityIndicator: ({ size }) => ({
    width: size === 'large' ? 36 : 20,
    height: size === 'large' ? 36 : 20,
  }),
  AndroidSwitch: () => ({ width: 46, height: 27 }),
  RCTScrollView: ({ horizontal }) => ({
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: horizontal ? 'row' : 'column',
    overflow: 'scroll',
  }),
};

function takePlace(box: Box, yogaNode: yoga.Node): void {
  const { left, top, width, height } = yogaNode.getComputedLayout();
  const { left: x, top: y } = box.parent ?? { left: 0, top: 0 };
  Object.assign(box, { left: x + left, top: y + top, width, height });
}

const loading = yoga.loadYoga();

/** Lays out what React has rendered. Each open modal has its own screen. */
export async function layOut(container: TestInstance): Promise<Box[]> {
  const { Config, Node } = await loading;
  const config = Config.create();
  config.setPointScaleFactor(phone.density);
  // As React Native does. Without it, children that grow would stretch fewer parents.
  config.setErrata(yoga.Errata.All);
  const boxes: Box[] = [];
  const modals: TestInstance[] = [];

  const build = (node: TestInstance, parent: Box | null, around: TextStyle = {}) => {
    const { type, props } = node;
    const yogaNode = Node.create(config);
    const style = { ...ownStyles[type]?.(props), ...styleOf(node), ...around };
    applyStyle(yogaNode, style);
    const box: Box = { node, style, parent, left: 0, top: 0, width: 0, height: 0 };
    boxes.push(box);
    const places = [() => takePlace(box, yogaNode)];
    if (type === 'Text') {
      yogaNode.setMeasureFunc((width, widthMode, height, heightMode) => {
        const isFree = widthMode === yoga.MeasureMode.Undefined;
        const size = measureText(node, isFree ? Number.POSITIVE_INFINITY : width);
        // Android draws the other lines below the text's box, or cuts them off.
        const isLow = heightMode === yoga.MeasureMode.AtMost && height < size.height;
        return isLow ? { ...size, height } : size;
      });
    } else if (!type.startsWith('RNSVG')) {
      // Jest's mock of ScrollView renders its content without a style.
      const content: TextStyle = {
        ...(props.horizontal && { flexDirection: 'row' }),
        ...StyleSheet.flatten(props.contentContainerStyle),
      };
      for (const child of node.children.filter(isView)) {
        if (child.type === 'Modal') modals.push(child);
        else {
          const built = build(child, box, content);
          yogaNode.insertChild(built.yogaNode, yogaNode.getChildCount());
          places.push(...built.places);
        }
      }
    }
    return { yogaNode, places };
  };
  const screens = [container];
  for (const screen of screens) {
    const { yogaNode, places } = build(screen, null, { width: phone.width, height: phone.height });
    yogaNode.calculateLayout(phone.width, phone.height);
    for (const take of places) take();
    yogaNode.freeRecursive();
    screens.push(...modals.splice(0).filter(({ props }) => props.visible !== false));
  }
  config.free();
  return boxes;
}
