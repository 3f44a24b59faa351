/** An invalid date counts as the oldest. */
export const firstFoundMs = ({ firstFoundAt }: { firstFoundAt: string }): number =>
  Date.parse(firstFoundAt) || 0;
