// These functions run in the page. Each returns descriptions of elements that are rendered but
// cannot be read or pressed.

/** Numbers with missing digits. */
export function auditNumbers(): string[] {
  const { scrolls, nameOf } = seen;
  const faults = new Set<string>();
  /** Whether an element cuts off part of a text, or shows an ellipsis instead. */
  const isCut = (part: DOMRect, element: Element) => {
    for (let box: Element | null = element; box && !scrolls(box); box = box.parentElement) {
      const { overflowX, fontSize } = getComputedStyle(box);
      if (overflowX === 'visible') continue;
      const { left, right, bottom } = box.getBoundingClientRect();
      const hasDots = box === element && box.scrollWidth > box.clientWidth + 1;
      const end = hasDots ? right - Number.parseFloat(fontSize) / 2 : right;
      if (part.right > end + 1 || part.left < left - 1 || part.top > bottom) return true;
    }
    return false;
  };
  const range = document.createRange();
  for (const { node, element } of seen.texts()) {
    // A text that can be expanded may be cut off.
    if (element.closest('[aria-expanded="false"]')) continue;
    for (const { index, 0: number } of node.data.matchAll(/\d(?:[\d.,\s]*\d)?/g)) {
      range.setStart(node, index);
      range.setEnd(node, index + number.length);
      if (isCut(range.getBoundingClientRect(), element)) {
        faults.add(`a cut number, ${number}: ${nameOf(element)}`);
      }
    }
  }
  return [...faults];
}

/** Elements that fade in outside the visible part of the screen. */
export function auditEntrances(): string[] {
  const latest = seen.cameIn();
  // In the first state, all elements of the page fade in. Only later ones must be in view.
  if (fastForward.states === 1) return [];
  const isHidden = (element: Element) => {
    const view = seen.scrollAround(element)?.getBoundingClientRect();
    // Icons are characters of an icon font, in a private range of Unicode.
    const text = element.textContent?.replace(/\p{Co}/gu, '').trim();
    if (!view || !text || !seen.front().contains(element)) return false;
    const { top, bottom, height } = element.getBoundingClientRect();
    return height > view.height ? top > view.bottom : bottom > view.bottom + 2;
  };
  return latest.filter(isHidden).map((each) => `appeared out of view: ${seen.nameOf(each)}`);
}

/** Buttons and texts that overlap. */
export function auditLayers(): string[] {
  const { isSilent, isDrawn, scrollAround, nameOf } = seen;
  const faults = new Set<string>();
  const sayOver = (cover: Element, element: Element) => {
    const what = [cover, cover.parentElement, cover.closest('[aria-label]')];
    faults.add(`${what.map(nameOf).find(Boolean) ?? 'something'} covers ${nameOf(element)}`);
  };
  /** Elements that cover a point of `element`, topmost first. */
  const drawnOver = (element: Element, x: number, y: number) => {
    const stack = document.elementsFromPoint(x, y);
    const depth = stack.findIndex((each) => each.contains(element) || element.contains(each));
    return stack.slice(0, Math.max(0, depth)).filter(isDrawn);
  };
  /** Whether the player can scroll the element out from under its cover. */
  const getsClear = (element: Element, cover: Element) => {
    const scroll = scrollAround(element);
    if (!scroll || scroll.contains(cover)) return false;
    const { scrollHeight, clientHeight, scrollWidth, clientWidth } = scroll;
    return scrollHeight > clientHeight + 1 || scrollWidth > clientWidth + 1;
  };

  const keys = 'button, [role="button"], [role="link"]';
  for (const key of seen.front().querySelectorAll(keys)) {
    if (isSilent(key) || !isDrawn(key)) continue;
    // Edges may overlap: the touch area of a button is larger than what is visible.
    const { left, top, width, height } = key.getBoundingClientRect();
    const over = drawnOver(key, left + width / 2, top + height / 2);
    const cover = over.find((each) => each.closest(keys));
    if (cover && !getsClear(key, cover)) sayOver(cover, key);
  }

  const isOpaque = (element: Element) => {
    const { backgroundColor, fill, fillOpacity } = getComputedStyle(element);
    const paint = element instanceof SVGGeometryElement ? fill : backgroundColor;
    const alpha = paint.match(/[\d.]+/g)?.[3] ?? fillOpacity;
    // A thin line covers nothing.
    const isLine = element.getBoundingClientRect().height < 4;
    if (isLine || !paint.startsWith('rgb') || Number(alpha) < 0.85) return false;
    for (let each: Element | null = element; each; each = each.parentElement) {
      if (Number(getComputedStyle(each).opacity) < 0.85) return false;
    }
    return true;
  };
  const texts = seen.texts();
  const linesOf = new Map<Element, DOMRect[]>(texts.map(({ element, lines }) => [element, lines]));
  const hasWordsAt = (element: Element, x: number, y: number) =>
    linesOf.get(element)?.some(({ left, right, top, bottom, height }) => {
      const margin = height / 4;
      return x > left && x < right && y > top + margin && y < bottom - margin;
    });
  for (const { element, lines } of texts) {
    const points = lines.flatMap(({ left, right, top, height }) => [
      { x: left + 1, y: top + height / 4 },
      { x: (left + right) / 2, y: top + height / 2 },
      { x: right - 1, y: top + (3 * height) / 4 },
    ]);
    const covers = points.flatMap(({ x, y }) => {
      const over = drawnOver(element, x, y);
      const cover = over.find(isOpaque);
      const words = !cover && over.find((each) => hasWordsAt(each, x, y));
      // The same text twice is a shadow or an outline.
      if (words && nameOf(words) !== nameOf(element)) {
        faults.add(`overlapping texts: ${nameOf(words)} / ${nameOf(element)}`);
      }
      return cover ?? [];
    });
    const [cover] = covers;
    // Parts of an image may overlap, and so may images in a stack.
    if (!cover || element.closest('[role="img"]') || getsClear(element, cover)) continue;
    // Skip elements that are completely covered, unless they can still be pressed.
    const isInUse = !isSilent(element) && element.closest(keys);
    if (covers.length < points.length || isInUse) sayOver(cover, element);
  }
  return [...faults];
}
