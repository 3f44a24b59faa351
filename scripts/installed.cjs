/**
 * Before `npm ci`, npm scripts run on the machine's own Node.js, which may not support TypeScript.
 */
if (!process.features.typescript || !require('node:fs').existsSync('node_modules/expo')) {
  console.error('Run "npm ci" first: it installs the dependencies.');
  process.exit(1);
}
