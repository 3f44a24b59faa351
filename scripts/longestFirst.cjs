const { readFileSync } = require('node:fs');
const { default: Sequencer } = require('@jest/test-sequencer');

/** Unit tests that open the whole app take longest: begun last, they would run alone at the end. */
const opensWholeApp = ({ path }) => /^import '.*androidPhone';/m.test(readFileSync(path, 'utf8'));

module.exports = class extends Sequencer {
  sort(tests) {
    const sorted = super.sort(tests);
    const long = new Set(sorted.filter(opensWholeApp));
    return [...long, ...sorted.filter((test) => !long.has(test))];
  }
};
