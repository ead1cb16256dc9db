/** A tab that the browser has put to sleep may never finish. */
const LONGEST_WAIT = 5000;

/** Does something that two tabs of a browser mustn't do in the same instant. A phone has but one. */
export function oneTabAtATime<Value>(what: string, work: () => Promise<Value>): Promise<Value> {
  const locks = globalThis.navigator?.locks as LockManager | undefined; // only for pages that came over https
  if (!locks) return work();
  return new Promise((resolve, reject) => {
    const begin = () => work().then(resolve, reject);
    locks.request(what, { signal: AbortSignal.timeout(LONGEST_WAIT) }, begin).catch(begin);
  });
}
