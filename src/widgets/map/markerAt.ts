/**
 * The marker that a tap is meant for. Small ones react to a thumb beside them as well, where others may lie: the one that
 * one sees there comes first, then the nearest.
 */
export function markerAt({ clientX: x, clientY: y }: MouseEvent): HTMLElement | undefined {
  const buttons = new Set(document.elementsFromPoint(x, y).flatMap((each) => each.closest("button") ?? []));
  const near = [...buttons].map((button) => {
    const { left, top, width, height } = button.getBoundingClientRect();
    const away = Math.hypot(left + width / 2 - x, top + height / 2 - y);
    return { button, away, isSeen: away <= width / 2 };
  });
  return (near.find(({ isSeen }) => isSeen) ?? near.toSorted((one, other) => one.away - other.away)[0])?.button;
}
