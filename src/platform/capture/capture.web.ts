import { domToForeignObjectSvg } from 'modern-screenshot';
import type { CaptureView } from './capture';

/** An SVG image of the element, with its fonts, images and styles embedded. */
async function drawingOf(element: HTMLElement): Promise<HTMLImageElement> {
  const { offsetWidth: width, offsetHeight: height } = element;
  const svg = await domToForeignObjectSvg(element, { width, height });
  // WebKit decodes a large CSS background only after the first draw, unless an <img> below it has
  // drawn the same file. react-native-web adds an <img> to each of its images, but above the
  // background and fully transparent.
  for (const image of svg.querySelectorAll('img')) {
    image.decoding = 'sync';
    image.style.opacity = '0.001';
    image.style.zIndex = '-2';
  }
  const drawing = new Image();
  const text = new XMLSerializer().serializeToString(svg);
  drawing.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(text)}`;
  await drawing.decode();
  return drawing;
}

export const captureView: CaptureView = async (view, { width, height, quality }) => {
  const drawing = await drawingOf(view as unknown as HTMLElement);
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  // Keeps the canvas in main memory: reading it back from the GPU would wait until the map has been
  // drawn.
  const context = canvas.getContext('2d', { willReadFrequently: true });
  context?.drawImage(drawing, 0, 0, width, height);
  const picture = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', quality),
  );
  if (!picture) throw new Error('The browser returned no image');
  const uri = URL.createObjectURL(picture);
  return { uri, release: () => URL.revokeObjectURL(uri) };
};
