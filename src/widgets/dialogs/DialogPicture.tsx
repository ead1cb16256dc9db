import type { ReactNode } from "react";
import { Drawing } from "../pictures/Drawing.tsx";

/** The drawing that most dialogs begin with. */
export function DialogPicture({ src }: { src: string }): ReactNode {
  return <Drawing src={src} width={140} height={105} />;
}
