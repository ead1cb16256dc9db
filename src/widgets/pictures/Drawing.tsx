import type { ReactNode } from "react";

/** One of the app's own drawings. It keeps its shape where there is less room. */
export function Drawing({ src, width, height }: { src: string; width: number; height: number }): ReactNode {
  return <img src={src} alt="" className="max-w-full object-contain" style={{ width, aspectRatio: width / height }} />;
}
