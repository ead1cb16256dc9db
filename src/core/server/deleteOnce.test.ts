import { expect, test, vi } from "vitest";
import { deleteOnce } from "./deleteOnce.ts";
import { BusinessException, NetworkException } from "./failures.ts";

const refusal = (code: string) =>
  new BusinessException("", { code: 400, error_code: code, error_data: undefined }, false);

test("a deletion is asked for once more when its answer got lost, not when it was refused", async () => {
  const remove = vi.fn(async () => {});
  remove.mockRejectedValueOnce(new NetworkException("", false)).mockRejectedValueOnce(refusal("gone"));
  await deleteOnce(remove, "gone");
  expect(remove).toHaveBeenCalledTimes(2);

  remove.mockRejectedValueOnce(refusal("forbidden"));
  await expect(deleteOnce(remove, "gone")).rejects.toBeInstanceOf(BusinessException);
  expect(remove).toHaveBeenCalledTimes(3);
});
