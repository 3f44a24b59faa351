const fs = require('node:fs');
const path = require('node:path');

/**
 * Returns the path of a file inside a package. Stops the build if the file has moved, or no longer
 * contains `holding`.
 */
function insidePackage(file, holding = '') {
  const whole = path.join(__dirname, '..', 'node_modules', file);
  if (fs.existsSync(whole) && (!holding || fs.readFileSync(whole, 'utf8').includes(holding))) {
    return whole;
  }
  const missing = holding ? `There is no "${holding}" in` : 'There is no';
  throw new Error(
    `${missing} node_modules/${file} any more. Find out where the package has it now, and update the code that uses it.`,
  );
}

module.exports = { insidePackage };
