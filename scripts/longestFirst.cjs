const { readFileSync } = require('node:fs');
const { default: Sequencer } = require('@jest/test-sequencer');

const opensWholeApp = ({ path }) =>
  /^import '.*androidPhone';|^checkCases\(/m.test(readFileSync(path, 'utf8'));
/** Number of short tests that run while the first one compiles the app. */
const meanwhile = 24;

/**
 * Runs the slowest tests, those that open the whole app, early: otherwise they would run alone at
 * the end. Only one starts first: it fills the compile cache, so that the others need not compile
 * the app too.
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
