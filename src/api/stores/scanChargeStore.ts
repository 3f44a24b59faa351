import type { MapPoint } from '@/contract/mapPoints';
import type { ScanCharge, ScanChargeResult } from '@/contract/scan';
import { createPlayerStore } from './createPlayerStore';
import { createReadTicket } from './createReadTicket';

export type ScanChargeState =
  { status: 'loading' } | { status: 'off' } | ({ status: 'on' } & ScanCharge);

const initial: { charge: ScanChargeState } = { charge: { status: 'loading' } };
export const useScanChargeStore = createPlayerStore(initial);

const readTicket = createReadTicket();

export const useScanCharge = () => useScanChargeStore((state) => state.charge);
export const getScanCharge = () => useScanChargeStore.getState().charge;

/** Changes with every counted scan. */
export const scanChargeReadTicket = readTicket.get;

export function applyMeScanCharge(charge: ScanCharge | null | undefined, ticket: number): void {
  if (!readTicket.isCurrent(ticket)) return;
  useScanChargeStore.setState({
    charge: charge ? { ...charge, status: 'on' } : { status: 'off' },
  });
}

export function applyScanCharge(
  result: ScanChargeResult | null | undefined,
  { replayed }: { replayed: boolean },
): void {
  if (!result || replayed) return;
  readTicket.renew();
  const { lit, every } = result;
  useScanChargeStore.setState(({ charge }) => ({
    charge: {
      status: 'on',
      lit,
      every,
      stonePending: charge.status === 'on' && charge.stonePending,
    },
  }));
}

/** Whether the next scan of this point completes the charge. Each point counts once a day. */
export function expectFifth(
  lit: number,
  every: number,
  point: Pick<MapPoint, 'reading'> | null | undefined,
): boolean {
  return lit === every - 1 && point?.reading?.scannedToday !== true;
}
