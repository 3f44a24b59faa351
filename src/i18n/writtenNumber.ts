/** A number in the player's language, with so many decimals at least and at most. */
export function writtenNumber(value: number, lang: string, least: number, most = least): string {
  return new Intl.NumberFormat(lang, {
    useGrouping: false,
    minimumFractionDigits: least,
    maximumFractionDigits: most,
  }).format(value);
}
