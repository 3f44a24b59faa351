export function useDevChargeCase(_caseId: string | null): void {}

/** The scanner's charge as it is shown. */
export const useDevChargeOverride = <Charge>(live: Charge): Charge => live;
