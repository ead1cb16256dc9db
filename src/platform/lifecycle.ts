/** Tells whenever the app comes back from the background, and for how many milliseconds it was away. */
export function whenBack(listener: (away: number) => void): () => void {
  let leftAt = document.hidden ? Date.now() : undefined;
  const change = () => {
    if (document.hidden) {
      leftAt = Date.now();
    } else if (leftAt !== undefined) {
      const away = Date.now() - leftAt;
      leftAt = undefined;
      listener(away);
    }
  };
  document.addEventListener("visibilitychange", change);
  return () => document.removeEventListener("visibilitychange", change);
}
