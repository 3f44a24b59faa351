import { setOsNotifPermission } from '@/api/notifPermissionStore';

type HeldRequest = {
  /** For example "POST /v1/scan". */
  call: string;
  body: unknown;
  /** Sends the response, and waits until the app has processed it. */
  answer: (json: unknown, headers?: Record<string, string>) => Promise<void>;
};

const settle = () => new Promise((resume) => setImmediate(resume));

/** Replaces the network. Every request waits until the test responds to it, in any order. */
export function holdRequests() {
  const held: HeldRequest[] = [];
  setOsNotifPermission('granted');
  globalThis.fetch = ((url: string, { method, body }: { method: string; body?: string }) =>
    new Promise((resolve) => {
      held.push({
        call: `${method} ${url.slice(url.indexOf('/v1/'))}`,
        body: body === undefined ? undefined : JSON.parse(body),
        answer: async (json, headers) => {
          const text = async () => JSON.stringify(json);
          resolve({ status: 200, statusText: 'OK', headers: new Headers(headers), text });
          await settle();
        },
      });
    })) as unknown as typeof fetch;

  return {
    held,
    /** Returns the latest request with this method and path, which may already have its response. */
    async sent(call: string): Promise<HeldRequest> {
      await settle();
      const request = held.findLast((one) => one.call === call);
      if (!request) throw new Error(`${call} was not sent; sent: ${held.map((one) => one.call)}`);
      return request;
    },
  };
}
