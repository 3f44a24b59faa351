declare module 'react-native-web/dist/exports/Text' {
  const Text: unknown;
  export default Text;
}

declare module 'react-native-web/dist/exports/Text/TextAncestorContext' {
  import type { Context } from 'react';

  const TextAncestorContext: Context<boolean>;
  export default TextAncestorContext;
}

declare module 'react-dom' {
  import type { ReactNode } from 'react';

  export function createPortal(children: ReactNode, container: Element): ReactNode;
}

declare module 'react-dom/client' {
  import type { ReactNode } from 'react';

  export function createRoot(container: Element): { render(children: ReactNode): void };
}

declare module 'react-native-web/dist/modules/ImageLoader' {
  const ImageLoader: {
    has(uri: string): boolean;
    /** Returns the request's id. */
    load(uri: string, onLoad: (event: object) => void, onError: () => void): number;
  };
  export default ImageLoader;
}
