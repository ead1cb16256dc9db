import { refuse } from "../server.ts";

const MAX_FAILED = 5;
const LOCK = 5 * 60_000;

/** Wrong passwords, counted for each address whether or not somebody has it. Too many lock it for some minutes. */
export class PasswordTries {
  private readonly failed = new Map<string, number>();
  private readonly lockedUntil = new Map<string, number>();

  refuseLocked(email: string): void {
    const left = (this.lockedUntil.get(email) ?? 0) - Date.now();
    if (left > 0) refuse("max-authentication", Math.ceil(left / 1000));
  }

  refuseWrong(email: string): never {
    const failed = (this.failed.get(email) ?? 0) + 1;
    this.failed.set(email, failed);
    if (failed < MAX_FAILED) refuse("bad-credential", failed);
    this.forget(email);
    this.lockedUntil.set(email, Date.now() + LOCK);
    return refuse("max-authentication", LOCK / 1000);
  }

  forget(email: string): void {
    this.failed.delete(email);
    this.lockedUntil.delete(email);
  }
}
