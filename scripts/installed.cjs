/** Without `npm ci` the npm scripts run on the machine's own Node.js, which may not know TypeScript. */
if (!process.features.typescript || !require('node:fs').existsSync('node_modules/expo')) {
  console.error('Run "npm ci" first: it installs what the game needs.');
  process.exit(1);
}
