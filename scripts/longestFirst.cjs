const { readFileSync } = require('node:fs');
const { default: Sequencer } = require('@jest/test-sequencer');

const opensWholeApp = ({ path }) => /^import '.*androidPhone';/m.test(readFileSync(path, 'utf8'));
/** So many other tests run while the first one compiles the app. */
const meanwhile = 24;

/**
 * Unit tests that open the whole app take longest. Begun last, they would run alone at the end. Begun all
 * at once on a new machine, each would compile the app for itself.
 */
module.exports = class extends Sequencer {
  sort(tests) {
    const sorted = super.sort(tests);
    const [first, ...long] = sorted.filter(opensWholeApp);
    const short = sorted.filter((test) => !opensWholeApp(test));
    if (!first) return short;
    return [first, ...short.slice(0, meanwhile), ...long, ...short.slice(meanwhile)];
  }
};
