/*
 * Opens the share menu from a button, with a fixed address and title for the post to share.
 */
import type { ReactNode } from "react";
import { showMenuShare } from "../../src/widgets/sheets/showMenuShare.tsx";

const URL_OF_POST = "https://example.org/post/mo-tim-cho-be-an";

export default function ShareMenu(): ReactNode {
  return (
    <button type="button" className="min-h-10" onClick={() => showMenuShare(URL_OF_POST, "Mổ tim cho bé An")}>
      Chia sẻ
    </button>
  );
}
