import { type Box, measureText, phone, wordsOf } from './yogaLayout';

/** Differences below this are invisible, in layout pixels. */
const tolerance = 1.5;
/** Lines of two texts may overlap by this much, since characters fill only the middle of a line. */
const sharedLine = 4;
const smallestFont = 8;
/** Longer than any real word: some cases test how such a name breaks. */
const endlessWord = /[^\s-]{24}|\S{32}/;
/** Ends in "…" on purpose: the count beside it must stay whole. */
const nextAlbum = /^(Silurian coast|Силурийский берег),/;
/** Icons, and the initial that stands in for a missing image. */
const iconOnly = /^[\uE000-\uF8FF\u{F0000}-\u{10FFFD}\s]*$|^[\p{L}?]$/u;

type Rect = Pick<Box, 'left' | 'top' | 'width' | 'height'>;

/** The box and its ancestors, innermost first. */
function around(box: Box): Box[] {
  return box.parent ? [box, ...around(box.parent)] : [box];
}
const isScroll = ({ node }: Box) => node.type === 'RCTScrollView';
const scrollOf = (box: Box) => around(box).find(isScroll);
const isHidden = (box: Box) =>
  around(box).some(
    ({ style, width, height }) =>
      style.opacity === 0 ||
      style.display === 'none' ||
      (style.overflow === 'hidden' && width * height === 0),
  );
const isDecorative = (box: Box) => around(box).some(({ node }) => node.props['aria-hidden']);
/** Players can expand it, and TalkBack reads all of it. */
const isFolded = (box: Box, words: string) =>
  around(box).some(
    ({ node: { props } }) =>
      props.accessibilityState?.expanded === false &&
      props.accessibilityLabel === words.replaceAll('\u00a0', ' '),
  );
const isButton = ({ node }: Box) => node.props.role === 'button';
const isOpaque = ({ style }: Box) => /^#\w{6}$/.test(String(style.backgroundColor));

/** React Native also clips texts, unless their `overflow` is 'visible'. Selectable ones always. */
const isClipping = ({ node, style: { overflow } }: Box) =>
  overflow === 'hidden' ||
  (node.type === 'Text' && (overflow !== 'visible' || node.props.selectable));

/** The area of a text's characters, without the empty rest of its box. */
function inkOf(box: Box): Rect {
  const { width, height } = measureText(box.node, box.width);
  const free = box.width - width;
  const indent = { center: free / 2, right: free }[String(box.style.textAlign)] ?? 0;
  return { left: box.left + indent, top: box.top, width, height };
}

const overlap = (a: Rect, b: Rect) =>
  Math.min(
    Math.min(a.left + a.width, b.left + b.width) - Math.max(a.left, b.left),
    Math.min(a.top + a.height, b.top + b.height) - Math.max(a.top, b.top),
  );
const overhang = (inner: Rect, outer: Rect) =>
  Math.max(
    outer.left - inner.left,
    outer.top - inner.top,
    inner.left + inner.width - outer.left - outer.width,
    inner.top + inner.height - outer.top - outer.height,
  );

/** The screen, or a scene that is laid out larger and then scaled down. */
const canvasOf = (box: Box): Rect =>
  around(box).find(({ style }) => style.transformOrigin) ?? { left: 0, top: 0, ...phone };
/** Whether a transform moves the box. That of a button or sheet does so only while it is touched. */
const isMoved = ({ style: { transform } }: Box) =>
  Array.isArray(transform) &&
  transform.some((each) => Object.values(each).some((value) => value !== 0 && value !== 1));
const sideways = (inner: Rect, outer: Rect) =>
  Math.max(outer.left - inner.left, inner.left + inner.width - outer.left - outer.width);

const isReadable = (box: Box) =>
  box.node.type === 'Text' && !iconOnly.test(wordsOf(box.node)) && !isHidden(box);

/** Whether there is neither a text nor a placeholder for one. */
export const isBlank = (boxes: readonly Box[]): boolean =>
  !boxes.some((box) => isReadable(box) || box.node.props['aria-busy']);

/** Texts that players cannot read, with the reason. */
export function textFaults(boxes: readonly Box[]): string[] {
  // The screen, and each open modal.
  const starts = boxes.flatMap(({ parent }, index) => (parent ? [] : [index]));
  return starts.flatMap((start, index) => faultsOf(boxes.slice(start, starts[index + 1])));
}

function faultsOf(boxes: readonly Box[]): string[] {
  const plates = boxes.filter((box) => isOpaque(box) && !isHidden(box));
  const isAbove = (plate: Box, box: Box) => boxes.indexOf(plate) > boxes.indexOf(box);
  const texts = boxes
    .filter(isReadable)
    .map((box) => ({ box, words: wordsOf(box.node), ink: inkOf(box), scroll: scrollOf(box) }))
    // Skip texts that are completely covered: something else has replaced them. Players can scroll
    // those behind a footer.
    .filter(
      ({ box, ink, scroll }) =>
        !plates.some(
          (plate) =>
            overhang(ink, plate) <= tolerance && scrollOf(plate) === scroll && isAbove(plate, box),
        ),
    );

  return texts.flatMap(({ box, words, ink, scroll }, index) => {
    const { numberOfLines, allowFontScaling } = box.node.props;
    const { lines, lastLineHeight, longestWord } = measureText(box.node, box.width);
    const isBroken = longestWord > box.width + tolerance;
    const isCut = numberOfLines > 0 && lines > numberOfLines && !isFolded(box, words);
    const ground = around(box).find((each) => isScroll(each) || isOpaque(each));
    const clip = around(box).find((each) => isScroll(each) || isClipping(each));
    const frame = around(box).find(isMoved) ?? { left: 0, top: 0, ...phone };
    const button = !scroll?.node.props.horizontal && around(box).find(isButton);
    const above = texts
      .slice(index + 1)
      .find(
        (other) =>
          other.scroll === scroll && other.words !== words && overlap(other.ink, ink) > sharedLine,
      );
    const plate = plates.find(
      (each) => overlap(each, ink) > sharedLine && scrollOf(each) === scroll && isAbove(each, box),
    );
    const faults = {
      'scaled by Android: set `allowFontScaling={false}`': allowFontScaling !== false,
      'line break inside a word': isBroken && !endlessWord.test(words),
      'cut off': isCut && !endlessWord.test(words) && !nextAlbum.test(words),
      'larger than the box that clips it':
        clip && !isScroll(clip) && overhang(ink, clip) > tolerance,
      // Android draws only lines that begin within the text's box.
      'missing its last line': ink.height - lastLineHeight > box.height + 1 / phone.density,
      'too small': (box.style.fontSize ?? smallestFont) < smallestFont && !isDecorative(box),
      'off the screen': !scroll && overhang(ink, frame) > tolerance,
      'on a button off the screen': button && sideways(button, canvasOf(box)) > tolerance,
      'larger than its background':
        ground && !isScroll(ground) && overhang(ink, ground) > tolerance,
      [`covered by "${above?.words}"`]: above,
      'partly covered': plate && !isDecorative(box),
    };
    return Object.entries(faults).flatMap(([fault, isSo]) => (isSo ? `${fault}: ${words}` : []));
  });
}
