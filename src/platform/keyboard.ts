/** A phone's keyboard makes the page lower. The field that somebody types into mustn't end up below its edge. */
export function keepFieldInSight(): void {
  addEventListener("resize", () => {
    const focused = document.activeElement;
    if (!focused?.matches("input, textarea")) return;
    if (focused.getBoundingClientRect().bottom > innerHeight) focused.scrollIntoView({ block: "nearest" });
  });
}
