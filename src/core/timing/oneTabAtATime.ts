/** A tab that the browser has put to sleep may never finish. It is silent for so long then. */
const LONGEST_SILENCE = 5000;
const SPEAKS_EVERY = 1000;

/** Does something that two tabs of a browser mustn't do in the same instant. A phone has but one. */
export function oneTabAtATime<Value>(what: string, work: () => Promise<Value>): Promise<Value> {
  const locks = globalThis.navigator?.locks as LockManager | undefined; // only for pages that came over https
  if (!locks) return work();
  return new Promise((resolve, reject) => {
    const tabs = new BroadcastChannel(what);
    const waiting = new AbortController();
    const giveUp = () => waiting.abort();
    let silence = setTimeout(giveUp, LONGEST_SILENCE);
    tabs.onmessage = () => {
      clearTimeout(silence);
      silence = setTimeout(giveUp, LONGEST_SILENCE);
    };
    const begin = () => {
      tabs.onmessage = null;
      clearTimeout(silence);
      // oxlint-disable-next-line unicorn/require-post-message-target-origin -- the rule takes it for a window
      const speaking = setInterval(() => tabs.postMessage("at work"), SPEAKS_EVERY);
      const stop = () => {
        clearInterval(speaking);
        tabs.close();
      };
      return work().finally(stop).then(resolve, reject);
    };
    locks.request(what, { signal: waiting.signal }, begin).catch(begin);
  });
}
