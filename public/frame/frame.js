// The outer page of a large window: the same address, opened once more within a phone's frame. The
// app measures that frame as its window. Once it runs, it draws the panel beside itself.
document.write(`
  <link rel="stylesheet" href="/frame/frame.css">
  <body>
    <main>
      <div id="phone">
        <iframe name="phone-frame" title="Yoth Kelva" allow="clipboard-write; autoplay"></iframe>
      </div>
      <aside id="panel" aria-label="Phone controls"></aside>
    </main>
    <template>
`);
// CSS alone cannot divide the window's height by another length.
function fitWindow() {
  document.documentElement.style.setProperty('--page-scale', Math.min(1, innerHeight / 696));
}
addEventListener('resize', fitWindow);
fitWindow();
// The open template has swallowed the rest of the page, so the app does not start out here as well.
document.querySelector('iframe').src = location.href;
