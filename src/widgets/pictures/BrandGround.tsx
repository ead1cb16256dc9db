import type { ReactNode } from "react";
import pattern from "../../assets/images/donate_success_bg.svg";

/** The pattern behind pages about giving. It fills what holds it, which has to be `relative isolate`. */
export function BrandGround(): ReactNode {
  return <img src={pattern} alt="" className="absolute inset-0 -z-10 size-full object-cover" />;
}
