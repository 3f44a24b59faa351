// The outer page in a large window. It opens the same URL again in an iframe, the simulated phone. When
// the app runs there, it renders the panel next to it.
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
// CSS cannot divide the window's height by another length.
function fitWindow() {
  document.documentElement.style.setProperty('--page-scale', Math.min(1, innerHeight / 696));
}
addEventListener('resize', fitWindow);
fitWindow();
// The unclosed template contains the rest of the page, so that the app does not start out here too.
document.querySelector('iframe').src = location.href;
