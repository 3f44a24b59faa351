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
