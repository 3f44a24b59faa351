/**
 * Detects responses that are older than the last change on this device. Get the ticket before the
 * request, and pass it on with the response. `renew` makes all earlier tickets outdated.
 */
export function createReadTicket() {
  let current = 0;
  return {
    get: () => current,
    isCurrent: (ticket: number) => ticket === current,
    renew: () => {
      current += 1;
    },
  };
}
