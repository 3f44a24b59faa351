import type { SharedPage } from '../store/sharedPages.ts';

const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The web page that a shared link opens. It shows the poster. */
export function sharedPageHtml(
  { locale, title }: SharedPage,
  picture: string,
  { width, height }: { width: number; height: number },
): string {
  const [name, address] = [escaped(title), escaped(picture)];
  return `<!doctype html>
<html lang="${escaped(locale)}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${name} · Yoth Kelva</title>
<meta property="og:type" content="website">
<meta property="og:site_name" content="Yoth Kelva">
<meta property="og:title" content="${name}">
<meta property="og:image" content="${address}">
<meta property="og:image:width" content="${width}">
<meta property="og:image:height" content="${height}">
<meta name="twitter:card" content="summary_large_image">
<style>
  body { margin: 0; min-height: 100dvh; display: grid; place-items: center; background: #120e09; }
  img { display: block; width: auto; height: auto; max-width: 100%; max-height: 100dvh; }
</style>
<img src="${address}" width="${width}" height="${height}" alt="${name}">
</html>
`;
}
