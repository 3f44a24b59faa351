/** Runs in the page: what is drawn there and cannot be seen, in words. */
export function auditPicture(): string[] {
  const { isSilent, isDrawn, scrolls, nameOf } = seen;
  const faults = new Set<string>();
  // What lies beneath an open sheet is not in use.
  const front = seen.openSheet() ?? document.body;
  const texts = seen.texts().filter(({ element }) => front.contains(element));

  /** Whether something cuts a part of a text off, or puts dots in its place. */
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
  for (const { node, element } of texts) {
    // What can be unfolded is cut on purpose.
    if (element.closest('[aria-expanded="false"]')) continue;
    for (const { index, 0: number } of node.data.matchAll(/\d(?:[\d.,\s]*\d)?/g)) {
      range.setStart(node, index);
      range.setEnd(node, index + number.length);
      if (isCut(range.getBoundingClientRect(), element)) {
        faults.add(`a cut number, ${number}: ${nameOf(element)}`);
      }
    }
  }

  const scrollAround = (element: Element) => {
    let scroll = element.parentElement;
    while (scroll && !scrolls(scroll)) scroll = scroll.parentElement;
    return scroll;
  };
  const latest = seen.cameIn().filter((element) => element.textContent?.trim());
  // What fades in as a page opens belongs to its first picture. What comes later has its turn.
  for (const element of quickTime.looks > 1 ? latest : []) {
    const view = front.contains(element) && scrollAround(element)?.getBoundingClientRect();
    if (!view) continue;
    const { top, bottom, height } = element.getBoundingClientRect();
    const isInView = height > view.height ? top < view.bottom : bottom < view.bottom + 2;
    if (!isInView) faults.add(`came in out of view: ${nameOf(element)}`);
  }

  const isOpaque = (element: Element) => {
    const { backgroundColor, fill, fillOpacity } = getComputedStyle(element);
    const paint = element instanceof SVGGeometryElement ? fill : backgroundColor;
    const alpha = paint.match(/[\d.]+/g)?.[3] ?? fillOpacity;
    // A thin line hides nothing.
    const isLine = element.getBoundingClientRect().height < 4;
    if (isLine || !paint.startsWith('rgb') || Number(alpha) < 0.85) return false;
    for (let each: Element | null = element; each; each = each.parentElement) {
      if (Number(getComputedStyle(each).opacity) < 0.85) return false;
    }
    return true;
  };
  /** It can be scrolled out from under what lies over it. */
  const getsClear = (element: Element, cover: Element) => {
    const scroll = scrollAround(element);
    if (!scroll || scroll.contains(cover)) return false;
    return (
      scroll.scrollHeight > scroll.clientHeight + 1 || scroll.scrollWidth > scroll.clientWidth + 1
    );
  };
  const linesOf = new Map<Element, DOMRect[]>(texts.map(({ element, lines }) => [element, lines]));
  const hasWordsAt = (element: Element, x: number, y: number) =>
    linesOf.get(element)?.some(({ left, right, top, bottom, height }) => {
      const margin = height / 4;
      return x > left && x < right && y > top + margin && y < bottom - margin;
    });
  const saysOver = (cover: Element, element: Element) => {
    const what = [cover, cover.parentElement, cover.closest('[aria-label]')];
    faults.add(`${what.map(nameOf).find(Boolean) ?? 'something'} lies over ${nameOf(element)}`);
  };
  const keys = 'button, [role="button"], [role="link"]';
  for (const key of front.querySelectorAll(keys)) {
    if (isSilent(key) || !isDrawn(key)) continue;
    // Its edges may lie beneath another's: a touch has more room than what is drawn.
    const { left, top, width, height } = key.getBoundingClientRect();
    const stack = document.elementsFromPoint(left + width / 2, top + height / 2);
    const depth = stack.findIndex((each) => each.contains(key) || key.contains(each));
    const cover = stack
      .slice(0, Math.max(0, depth))
      .find((each) => each.closest(keys) && isDrawn(each));
    if (cover && !getsClear(key, cover)) saysOver(cover, key);
  }
  for (const { element, lines } of texts) {
    const points = lines.flatMap(({ left, right, top, height }) => [
      { x: left + 1, y: top + height / 4 },
      { x: (left + right) / 2, y: top + height / 2 },
      { x: right - 1, y: top + (3 * height) / 4 },
    ]);
    const covers = points.flatMap(({ x, y }) => {
      const stack = document.elementsFromPoint(x, y);
      const above = stack.slice(
        0,
        stack.findIndex((each) => each.contains(element)),
      );
      const cover = above.find((each) => isOpaque(each) && isDrawn(each));
      const words = !cover && above.find((each) => hasWordsAt(each, x, y));
      // One drawn twice is an effect.
      if (words && nameOf(words) !== nameOf(element)) {
        faults.add(`words over words: ${nameOf(words)} / ${nameOf(element)}`);
      }
      return cover ?? [];
    });
    const [cover] = covers;
    // A picture's parts may lie over each other, and pictures in a fan.
    if (!cover || element.closest('[role="img"]') || getsClear(element, cover)) continue;
    // What is covered whole has given way, unless it can still be pressed.
    const isInUse = !isSilent(element) && element.closest(keys);
    if (covers.length < points.length || isInUse) saysOver(cover, element);
  }
  return [...faults];
}
