/**
 * Does so many things at a time, and of those that wait the newest first: when a list flies past, what was asked for last
 * is in sight, and what was given up in the meantime isn't done at all.
 */
export function newestFirst(atATime: number) {
  const waiting: (() => Promise<void>)[] = [];
  let running = 0;

  async function goOn(): Promise<void> {
    if (running >= atATime) return;
    running++;
    for (let next = waiting.pop(); next; next = waiting.pop()) await next();
    running--;
  }

  return <Value>(work: () => Promise<Value>, signal?: AbortSignal): Promise<Value> =>
    new Promise((resolve, reject) => {
      waiting.push(async () => {
        if (signal?.aborted) reject(new Error("given up"));
        else await work().then(resolve, reject);
      });
      void goOn();
    });
}
