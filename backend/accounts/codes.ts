/*
 * Issues six-digit codes by e-mail and follows each request until it is used up. `request` stores
 * an entry and returns its id; `resend`, `verify` and `proof` find it again through `open`, which
 * turns away unknown ids and closed entries. Once the right code has come in, `proof` hands the
 * entry to the caller, who ends it with `spend`.
 */
import { randomInt, randomUUID } from "node:crypto";
import { refuse } from "../server.ts";
import type { PostOffice } from "./mail.ts";

const MINUTE = 60_000;
const CODE_LIFE = 5 * MINUTE;
const REQUEST_LIFE = 30 * MINUTE;
const MAX_WRONG = 5;
const MAX_RESENT = 3;
/** Codes for one address in ten minutes. */
const MAX_REQUESTS = 5;
const REQUESTS_WINDOW = 10 * MINUTE;

export const CODE_TYPES = ["REGISTER", "RESET_PASSWORD", "UPDATE_EMAIL", "ADD_EMAIL"] as const;
export type CodeType = (typeof CODE_TYPES)[number];

export interface CodeRequest {
  readonly id: string;
  readonly email: string;
  readonly type: CodeType;
  /**
   * Never renewed, so the 30 minutes of a request run from here, while the 5 minutes of a code run
   * from `sent`.
   */
  readonly asked: number;
  code: string;
  sent: number;
  wrong: number;
  resent: number;
  verified: boolean;
  /** Why nothing more can be done with it. */
  closed?: string;
}

/** The one-time codes that prove whose an e-mail address is. */
export class Codes {
  private readonly requests = new Map<string, CodeRequest>();

  private readonly post: PostOffice;

  constructor(post: PostOffice) {
    this.post = post;
  }

  /** Sends a code to an address and gives the id that the next steps name. */
  request(email: string, type: CodeType): string {
    const now = Date.now();
    // Counts requests of every type, closed and spent ones too. The map keeps insertion order, so
    // the oldest comes first.
    const recent = [...this.requests.values()].filter(
      (each) => each.email === email && each.asked > now - REQUESTS_WINDOW,
    );
    if (recent.length >= MAX_REQUESTS) {
      // The fifth newest request has to leave the window before another fits. Asked at minutes 0,
      // 1, 2, 3 and 4, a sixth try at minute 5 is told to wait 300 seconds.
      const free = recent[recent.length - MAX_REQUESTS]!.asked + REQUESTS_WINDOW;
      refuse("verification-max-send-otp", Math.ceil((free - now) / 1000));
    }
    const request = {
      id: randomUUID(),
      email,
      type,
      asked: now,
      code: "",
      sent: 0,
      wrong: 0,
      resent: 0,
      verified: false,
    };
    this.requests.set(request.id, request);
    this.send(request);
    return request.id;
  }

  resend(id: string): void {
    const request = this.open(id);
    if (Date.now() > request.asked + REQUEST_LIFE) refuse("verification-request-expires");
    // Three resends pass; the fourth closes the request for good.
    if (request.resent >= MAX_RESENT) close(request, "verification-max-resend-otp");
    request.resent++;
    this.send(request);
  }

  verify(id: string, code: string): void {
    const request = this.open(id);
    if (request.verified) refuse("invalid-verification-request");
    if (Date.now() > request.sent + CODE_LIFE) refuse("timeout-otp");
    // Four wrong codes are merely refused and the fifth closes the request, so even the right code
    // comes too late after that.
    if (code === request.code) request.verified = true;
    else if (++request.wrong >= MAX_WRONG) close(request, "verification-max-verify-otp");
    else refuse("invalid-otp");
  }

  /** The request with which somebody has proved that the address is theirs. It counts until it is `spent`. */
  proof(id: string | null, email: string, type: CodeType): CodeRequest {
    // Checking changes nothing, so a caller whose later step fails can come back with the same id
    // until it calls `spend`.
    const request = this.open(id ?? "");
    if (!request.verified || request.email !== email || request.type !== type) refuse("invalid-verification-request");
    if (Date.now() > request.asked + REQUEST_LIFE) refuse("verification-request-expires");
    return request;
  }

  spend(request: CodeRequest): void {
    request.closed = "invalid-verification-request";
  }

  private open(id: string): CodeRequest {
    const request = this.requests.get(id) ?? refuse("invalid-verification-request");
    // The stored reason is repeated on each later attempt.
    if (request.closed) refuse(request.closed);
    return request;
  }

  private send(request: CodeRequest): void {
    // Draws 0 to 999999 and pads it, so 42 becomes "000042". The new code replaces the old one,
    // but `wrong` keeps its count, so resending gives no extra tries.
    request.code = String(randomInt(1_000_000)).padStart(6, "0");
    request.sent = Date.now();
    this.post.send({ to: request.email, subject: "Mã xác thực của bạn", code: request.code });
  }
}

/**
 * Marks the request before refusing, because `refuse` does not return.
 */
function close(request: CodeRequest, reason: string): never {
  request.closed = reason;
  return refuse(reason);
}
