/** A rendered text, including those that are hidden from screen readers. */
type SeenText = {
  node: Text;
  element: HTMLElement;
  /** The visible part of each line. */
  lines: DOMRect[];
};

declare global {
  /** Helpers for the functions that check the page. */
  var seen: {
    isSilent: (element: Element) => boolean;
    isDrawn: (element: Element) => boolean;
    scrolls: (element: Element) => boolean;
    /** The closest scrollable parent. */
    scrollAround: (element: Element) => Element | null;
    /** The open sheet or dialog, if there is one. */
    openSheet: () => Element | undefined;
    /** The open sheet, or else the whole page. */
    front: () => Element;
    /** All rendered texts in `front`. */
    texts: () => SeenText[];
    /** Elements that have faded in since the last call. */
    cameIn: () => Element[];
    /** The element's label or text, for error messages. */
    nameOf: (element: Element | null) => string;
  };
}

/** Runs in the page before the app. Installs `seen`. */
export function openEyes(): void {
  const isSilent = (element: Element) => element.closest('[aria-hidden="true"]') !== null;
  const isDrawn = (element: Element) => {
    for (let each: Element | null = element; each; each = each.parentElement) {
      const { opacity, visibility, display } = getComputedStyle(each);
      if (Number(opacity) < 0.05 || visibility === 'hidden' || display === 'none') return false;
    }
    return true;
  };
  const scrolls = (element: Element) => {
    const { overflowX, overflowY } = getComputedStyle(element);
    return /auto|scroll/.test(`${overflowX} ${overflowY}`);
  };

  const openSheet = () =>
    [...document.querySelectorAll('[role="dialog"]')].findLast((sheet) => !isSilent(sheet));
  const front = () => openSheet() ?? document.body;

  const within = (line: DOMRect, frame: DOMRect) => {
    const [left, top] = [Math.max(line.left, frame.left), Math.max(line.top, frame.top)];
    const width = Math.min(line.right, frame.right) - left;
    const height = Math.min(line.bottom, frame.bottom) - top;
    return new DOMRect(left, top, Math.max(0, width), Math.max(0, height));
  };
  const linesOf = (node: Text, element: HTMLElement) => {
    const frames = [new DOMRect(0, 0, innerWidth, innerHeight)];
    for (let box: HTMLElement | null = element; box; box = box.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(box);
      const cuts = overflowX !== 'visible' || overflowY !== 'visible';
      if (cuts) frames.push(box.getBoundingClientRect());
    }
    const range = document.createRange();
    range.selectNodeContents(node);
    return [...range.getClientRects()]
      .map((line) => frames.reduce(within, line))
      .filter(({ width, height }) => width > 2 && height > 4);
  };

  const faded = new Set<Element>();
  const wasUnseen = /(^|[ ;])opacity: 0(\.0\d*)?(;|$)/;
  new MutationObserver((changes) => {
    for (const { target, oldValue } of changes) {
      if (wasUnseen.test(oldValue ?? '')) faded.add(target as Element);
    }
  }).observe(document, { subtree: true, attributeFilter: ['style'], attributeOldValue: true });

  // `elementsFromPoint` finds only elements that receive pointer events.
  const touchable = new CSSStyleSheet();
  touchable.replaceSync('html:not(#any) * { pointer-events: auto !important; }');
  document.adoptedStyleSheets.push(touchable);

  globalThis.seen = {
    isSilent,
    isDrawn,
    scrolls,
    scrollAround: (element) => {
      let scroll = element.parentElement;
      while (scroll && !scrolls(scroll)) scroll = scroll.parentElement;
      return scroll;
    },
    openSheet,
    front,
    texts: () => {
      const texts: SeenText[] = [];
      const walker = document.createTreeWalker(front(), NodeFilter.SHOW_TEXT);
      while (walker.nextNode()) {
        const node = walker.currentNode as Text;
        const element = node.parentElement;
        if (!element || !node.data.trim() || /^(SCRIPT|STYLE|NOSCRIPT)$/.test(element.tagName)) {
          continue;
        }
        if (isDrawn(element)) texts.push({ node, element, lines: linesOf(node, element) });
      }
      return texts;
    },
    cameIn: () => {
      const latest = [...faded].filter((element) => element.isConnected && isDrawn(element));
      faded.clear();
      return latest;
    },
    nameOf: (element) => {
      const text = element?.getAttribute('aria-label') ?? element?.textContent ?? '';
      return text.trim().replace(/\s+/g, ' ').slice(0, 60);
    },
  };
}
