/** An error response for the app: a status, a code and additional fields. */
export class HttpError extends Error {
  readonly status: number;
  readonly body: Record<string, unknown>;

  constructor(status: number, code: string | null, fields: Record<string, unknown> = {}) {
    super(code ?? `status ${status}`);
    this.status = status;
    this.body = code === null ? fields : { error: code, ...fields };
  }
}

/** The app treats a 404 without a code as "disabled for this player". */
export const featureOff = (): HttpError =>
  new HttpError(404, null, { message: 'Not offered here' });
