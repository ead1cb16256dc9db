import { BusinessException } from "./failures.ts";
import { againIfLost } from "./once.ts";

/**
 * Has the server delete something, also when the answer gets lost. Where the server says by the code `gone` that it
 * no longer knows it, that was done before, maybe on another device.
 */
export async function deleteOnce(remove: () => Promise<unknown>, gone?: string): Promise<void> {
  await againIfLost(async () => {
    try {
      await remove();
    } catch (failure) {
      if (!(failure instanceof BusinessException) || failure.errorCode !== gone) throw failure;
    }
  });
}
