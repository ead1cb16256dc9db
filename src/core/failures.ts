import * as z from "zod/mini";

export const BusinessError = z.object({
  code: z.int(),
  error_code: z.string(),
  error_data: z.optional(z.unknown()),
  error_message: z.nullish(z.string()),
});
export type BusinessError = z.infer<typeof BusinessError>;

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

/** The server is in trouble, or its answer makes no sense to the app. */
export class ServerException extends HttpFailure {}

/** No connection, or one that stands still. */
export class NetworkException extends HttpFailure {}

/** The answer came after the person who asked had signed out; nobody waits for it any more. */
export class OutdatedException extends NetworkException {}
