type Name = string | undefined;
type CaseId = string | null;

/** The sheet that a case has open over the pouch from the start. */
type PouchCase<Sheet> = { opened: Sheet | null };

export const useDevGiftCaseId = (_giftCase: Name): CaseId => null;
export const useDevGiftCase = <Sheet>(_caseId: CaseId): PouchCase<Sheet> | null => null;

export const useDevTradeCaseId = (_tradeCase: Name): CaseId => null;
export const useDevTradePouchCase = <Sheet>(_caseId: CaseId): PouchCase<Sheet> | null => null;

export const useDevPouchCase = <Query>(pouch: Query, _caseId: CaseId): Query => pouch;
