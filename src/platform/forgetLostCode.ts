/**
 * Browsers hear of the code that a page needs before it asks for it. What gets lost then, iPhones count as lost for good,
 * until something else has asked for it, too, whether that arrived or not.
 */
export function forgetLostCode(): void {
  const askOnce = ({ target }: Event) => {
    if (target instanceof HTMLLinkElement && target.rel === "modulepreload") fetch(target.href).catch(() => {});
  };
  addEventListener("error", askOnce, true);
}
