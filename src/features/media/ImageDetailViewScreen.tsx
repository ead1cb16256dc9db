import type { ReactNode } from "react";
import { PhotoViewer } from "./PhotoViewer.tsx";

/** One picture over the whole screen. */
export default function ImageDetailViewScreen({ url }: { readonly url: string }): ReactNode {
  return <PhotoViewer photos={[{ id: url, urls: { large: { url } } }]} />;
}
