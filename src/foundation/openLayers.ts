const layers = new Map<string, () => boolean>();

/** Whatever can lie over a screen gives its name here, so that the log can tell what took a touch. */
export function nameLayer(name: string, isOpen: () => boolean): void {
  layers.set(name, isOpen);
}

export const openLayers = (): string[] =>
  Array.from(layers).flatMap(([name, isOpen]) => (isOpen() ? [name] : []));
