/**
 * Shows a small change as soon as the server is being asked for it, and takes it back when that is refused: `show` is told
 * whether it is to show. For what may be wished to and fro, use `lastWish`.
 */
export async function atOnce(send: () => Promise<unknown>, show: (isChanged: boolean) => void): Promise<true> {
  const sending = send();
  show(true); // now that it is under way, no other answer takes it back
  try {
    await sending;
  } catch (failure) {
    show(false);
    throw failure;
  }
  show(true); // it holds against what was asked for before it was accepted
  return true;
}
