import type { ReactNode } from "react";
import { ComingContent } from "../ComingContent.tsx";
import { MAppBar } from "../bars/MAppBar.tsx";

export default function ComingScreen(): ReactNode {
  return (
    <>
      <MAppBar />
      <ComingContent />
    </>
  );
}
