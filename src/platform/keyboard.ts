/**
 * iPhones zoom into each field that one taps, unless the page has a largest scale, which two fingers may still exceed.
 * Other browsers would take it for a ban on zooming.
 */
export function keepScale(): void {
  if (!CSS.supports("-webkit-touch-callout", "none")) return; // only iPhones know it
  document.querySelector<HTMLMetaElement>('meta[name="viewport"]')!.content += ", maximum-scale=1";
}

/**
 * A phone's keyboard makes the page lower. The field that somebody types into mustn't end up below its edge, nor under the
 * buttons that stand there. When the keyboard goes again, nothing moves: they may have read on from the field.
 */
export function keepFieldInSight(): void {
  let height = innerHeight;
  addEventListener("resize", () => {
    const isLower = innerHeight < height;
    height = innerHeight;
    const focused = document.activeElement;
    if (isLower && focused?.matches("input, textarea")) focused.scrollIntoView({ block: "nearest" });
  });
}
