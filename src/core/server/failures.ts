import * as s from "../schema.ts";

export const BusinessError = s.object({
  code: s.int,
  error_code: s.string,
  error_data: s.optional(s.unknown),
  error_message: s.nullish(s.string),
});
export type BusinessError = s.Infer<typeof BusinessError>;

/** Any failed request. */
export abstract class HttpFailure extends Error {
  /** The user has already been told, by one of the app's own dialogs. */
  readonly told: boolean;

  constructor(message: string, told: boolean) {
    super(message);
    this.told = told;
  }
}

/** The server refused the request and says why. */
export class BusinessException extends HttpFailure {
  readonly businessError: BusinessError;

  constructor(message: string, businessError: BusinessError, told: boolean) {
    super(message, told);
    this.businessError = businessError;
  }

  get errorCode(): string {
    return this.businessError.error_code;
  }

  get errorData(): unknown {
    return this.businessError.error_data;
  }
}

/** The server has it no more, or never had it, as it says by "invalid-post-id". Any other refusal may pass. */
export const saysGone = (failure: unknown): boolean =>
  failure instanceof BusinessException && /^invalid-.+-id$/.test(failure.errorCode);

/** The server is in trouble, or its answer makes no sense to the app. */
export class ServerException extends HttpFailure {}

/** Whatever stands between the app and its server has waited for an answer in vain. */
export class GatewayException extends ServerException {}

/** No connection, or one that stands still. */
export class NetworkException extends HttpFailure {
  /** The server can't have done anything. Otherwise nobody knows. */
  readonly unsent: boolean;

  constructor(message: string, told: boolean, unsent = false) {
    super(message, told);
    this.unsent = unsent;
  }
}

/** The answer came after the person who asked had signed out; nobody waits for it any more. */
export class OutdatedException extends NetworkException {}

/** It may be done by now, and nobody can tell. */
export class UnsureException extends NetworkException {
  /** Opens the page where its user sees whether it is there. */
  readonly look: (() => void) | undefined;

  constructor(look?: () => void) {
    super("Nobody knows whether it was done", false);
    this.look = look;
  }
}

/**
 * Nobody knows whether the server has done it: there was no answer, or only a gateway's. Who has signed out meanwhile waits
 * for nothing.
 */
export const isLost = (failure: unknown): boolean =>
  failure instanceof HttpFailure &&
  !failure.told &&
  (failure instanceof NetworkException ? !failure.unsent : failure instanceof GatewayException);
