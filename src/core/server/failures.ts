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
  /** The server may have done it all the same: nobody knows. */
  readonly isLost: boolean;

  constructor(message: string, told: boolean, isLost = false) {
    super(message);
    this.told = told;
    this.isLost = isLost && !told;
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

/** No connection, or one that stands still, maybe beyond the gateway that a change has reached. */
export class NetworkException extends HttpFailure {}

/** The answer came after the person who asked had signed out; nobody waits for it any more. */
export class OutdatedException extends NetworkException {}

/** It may be done by now, and nobody can tell. */
export class UnsureException extends NetworkException {
  /** Opens the page where its user sees whether it is there. */
  readonly look: (() => void) | undefined;

  constructor(look?: () => void) {
    super("Nobody knows whether it was done", false, true);
    this.look = look;
  }
}

/** What broke off after a first step was saved: who hears that there is no connection mustn't take all of it for lost. */
export const partlySaved = (failure: unknown): unknown =>
  failure instanceof NetworkException && !failure.told ? new NetworkException(failure.message, false, true) : failure;

export const isLost = (failure: unknown): boolean => failure instanceof HttpFailure && failure.isLost;
