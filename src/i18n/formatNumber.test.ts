import { formatNumber } from './formatNumber';

const numbers = [0, 1, 12.34, 999.95, 0.05, 2.5, 66.04, 66.05, 251.902, 12345.678, -7.25, -0.4];
const digits = [[0], [1], [0, 1], [1, 3]] as const;

test.each(['en', 'ru'])('formats numbers as `Intl.NumberFormat` does in %s', (lang) => {
  for (const value of numbers) {
    for (const [least, most = least] of digits) {
      const format = new Intl.NumberFormat(lang, {
        useGrouping: false,
        minimumFractionDigits: least,
        maximumFractionDigits: most,
      });
      expect([value, formatNumber(value, lang, least, most)]).toEqual([
        value,
        format.format(value),
      ]);
    }
  }
});
