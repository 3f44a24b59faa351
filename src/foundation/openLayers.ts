const layers = new Map<string, () => boolean>();

/** Registers an overlay by name, so that the log can show which one took a touch. */
export function registerTouchLayer(name: string, isOpen: () => boolean): void {
  layers.set(name, isOpen);
}

export const openLayers = (): string[] =>
  Array.from(layers).flatMap(([name, isOpen]) => (isOpen() ? [name] : []));
