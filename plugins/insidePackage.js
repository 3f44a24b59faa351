const fs = require('node:fs');
const path = require('node:path');

/**
 * The whole path of a file inside a package, which its makers may move with any version. `holding` is what the
 * build looks for in it. Without this check a build would go on, and lack what hangs on the file.
 */
function insidePackage(file, holding = '') {
  const whole = path.join(__dirname, '..', 'node_modules', file);
  if (fs.existsSync(whole) && (!holding || fs.readFileSync(whole, 'utf8').includes(holding))) {
    return whole;
  }
  const missing = holding ? `There is no "${holding}" in` : 'There is no';
  throw new Error(
    `${missing} node_modules/${file} any more. Find where the package has it now, and change what asks for it; "The next Expo" in docs/developing.md has the list.`,
  );
}

module.exports = { insidePackage };
