/** A refusal that the phone understands: a status, a code and the fields that go with the code. */
export class ApiFault extends Error {
  readonly status: number;
  readonly body: Record<string, unknown>;

  constructor(status: number, code: string | null, fields: Record<string, unknown> = {}) {
    super(code ?? `status ${status}`);
    this.status = status;
    this.body = code === null ? fields : { error: code, ...fields };
  }
}

/** To the app, a 404 without a code means that this player does not have the feature. */
export const featureOff = (): ApiFault => new ApiFault(404, null, { message: 'Not offered here' });
