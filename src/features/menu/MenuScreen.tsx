import { useRef, type ReactNode } from "react";
import { useMainMenuToTopOrRefresh } from "../../core/navigation/mainMenu.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { MenuTree } from "./MenuTree.tsx";

/** A tab of the main frame, and also a page of its own, which one can leave. */
export default function MenuScreen({ inMainMenu = false }: { inMainMenu?: boolean }): ReactNode {
  const scroller = useRef<HTMLDivElement>(null);
  useMainMenuToTopOrRefresh("menu", () => scroller.current?.scrollTo({ top: 0, behavior: "smooth" }));

  return (
    <>
      <MAppBar showBack={!inMainMenu} />
      <div ref={scroller} className="grow overflow-y-auto px-4 pb-4">
        <MenuTree />
      </div>
    </>
  );
}
