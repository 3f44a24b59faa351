import type { ShelveState } from '@/contract/gifts';

type Name = string | undefined;
type CaseId = string | null;
type Creature = { cardId: string; cardKey: string; name: string };

/** What of a case lies over the pouch from the start. */
type Opened =
  | {
      kind: 'gift';
      cardId: string;
      name: string;
      friend: { id: string; name: string | null } | null;
      trade: boolean;
      shelve?: ShelveState;
    }
  | { kind: 'pending'; target: Creature & { waiting: number } }
  | {
      kind: 'shelf';
      /** Nothing of a creature: the whole shelf. */
      target: { [Field in keyof Creature]: string | null } & { onShelf: number; waiting: number };
    };
type PouchCase = { opened: Opened | null };

export const useDevGiftCaseId = (_giftCase: Name): CaseId => null;
export const useDevGiftCase = (_caseId: CaseId): PouchCase | null => null;

export const useDevTradeCaseId = (_tradeCase: Name): CaseId => null;
export const useDevTradePouchCase = (_caseId: CaseId): PouchCase | null => null;

export const useDevPouchCase = <Query>(pouch: Query, _caseId: CaseId): Query => pouch;
